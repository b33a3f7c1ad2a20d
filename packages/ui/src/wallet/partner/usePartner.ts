import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { ServiceRequest } from '../../chat/serviceRequest';
import { mayHaveGoneThrough } from '../../payments/mayHaveGoneThrough';
import { errorMessage } from '../../states/errorMessage';
import { useLatestRead } from '../../states/useLatestRead';
import { useOneAtATime } from '../../states/useOneAtATime';
import { makePartnerApi } from './partnerApi';
import type { BdpDashboard, BdpOverview } from './partnerRecords';

interface Known {
  api: object;
  overview: BdpOverview;
  dashboard?: BdpDashboard;
}

/** A person's standing in the referral programme, and what an active partner has there. */
export function usePartner(request: ServiceRequest, base: string) {
  // Its identity matters: another one is read anew.
  const api = useMemo(() => makePartnerApi(request, base), [request, base]);
  const [known, setKnown] = useState<Known>();
  const [error, setError] = useState<string>();
  const { busy: applying, run } = useOneAtATime();
  const beginRead = useLatestRead();

  /**
   * Reads how the person stands, and the dashboard of an active partner.
   * @param answered An application was just answered with this.
   */
  const read = async (answered?: BdpOverview) => {
    const isLatest = beginRead();
    const readOn = async () => {
      const overview = answered ?? (await api.overview());
      if (!isLatest()) return undefined;
      // The dashboard stays while it is read again: the wallet below it may know of a payout that
      // nobody has confirmed yet.
      setKnown((before) => ({ ...(before?.api === api && before), api, overview }));
      if (overview.bdp?.status === 'ACTIVE') {
        const dashboard = await api.dashboard();
        if (isLatest()) setKnown({ api, overview, dashboard });
      }
      return overview;
    };
    return readOn().catch((failure: unknown) => {
      if (isLatest()) setError(errorMessage(failure, 'Could not load Invite & Earn.'));
      return undefined;
    });
  };

  const load = () => {
    setError(undefined);
    return read();
  };
  const loadAnew = useEffectEvent(() => load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: another one knows another partner
  useEffect(() => {
    loadAnew();
  }, [api]);

  const apply = (fullName: string, phoneNumber: string) =>
    run(async () => {
      setError(undefined);
      await api.apply({ fullName, phoneNumber }).then(read, async (failure: unknown) => {
        const message = errorMessage(failure, 'Could not send your application.');
        setError(message);
        if (!mayHaveGoneThrough(failure)) return;
        const { bdp } = (await read()) ?? {};
        // Where it went through after all, the review shows in place of the form.
        setError(bdp && bdp.status !== 'REJECTED' ? undefined : message);
      });
    });

  const shown = known?.api === api ? known : undefined;
  return {
    overview: shown?.overview,
    /** Only active partners have one. */
    dashboard: shown?.overview.bdp?.status === 'ACTIVE' ? shown.dashboard : undefined,
    error,
    setError,
    load,
    applying,
    apply,
  };
}

export type Partner = ReturnType<typeof usePartner>;
