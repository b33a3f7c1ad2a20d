import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLatestRead } from '../states/useLatestRead';
import type { PayoutCardApi, PayoutSummary } from './payoutRecords';

/** What writes: a request for money, or another payout option. */
type Write = 'request' | 'option';

/**
 * A partner's money behind an adapter, and the one write at a time that changes it.
 * @param accountsVersion Another one says that the receiving accounts have changed, which the summary names.
 */
export function usePayoutSummary(api: PayoutCardApi, accountsVersion?: number) {
  const [known, setKnown] = useState<{ api: PayoutCardApi; summary: PayoutSummary }>();
  const [loadFailure, setLoadFailure] = useState<{ error: unknown }>();
  const [writing, setWriting] = useState<Write>();
  const isWriting = useRef(false);
  const beginRead = useLatestRead();
  const latestApi = useRef(api);

  const load = async () => {
    const isLatest = beginRead();
    // The host may have replaced its adapter by the time a write ends.
    const from = latestApi.current;
    setLoadFailure(undefined);
    await Promise.resolve()
      .then(() => from.get())
      .then(
        (summary) => isLatest() && setKnown({ api: from, summary }),
        (error: unknown) => isLatest() && setLoadFailure({ error }),
      );
  };
  const loadAnew = useEffectEvent(() => load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: other accounts make another summary
  useEffect(() => {
    latestApi.current = api;
    loadAnew();
  }, [api, accountsVersion]);

  /** Shows the answer to a write. A read that began before it would show older money. */
  const take = (summary: PayoutSummary) => {
    if (api !== latestApi.current) return;
    beginRead();
    setLoadFailure(undefined);
    setKnown({ api, summary });
  };

  /** @param work Tells people itself what went wrong. */
  const write = async (which: Write, work: () => Promise<unknown>) => {
    // A second press can come before the first one is drawn.
    if (isWriting.current) return;
    isWriting.current = true;
    setWriting(which);
    await work();
    isWriting.current = false;
    setWriting(undefined);
  };

  return {
    /** Nothing until the first answer. */
    summary: known?.api === api ? known.summary : undefined,
    /** Of the last read. */
    loadFailure,
    load,
    take,
    writing,
    write,
  };
}

export type PayoutSummaryState = ReturnType<typeof usePayoutSummary>;
