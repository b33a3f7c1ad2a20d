import { BdpInviteEarnCard, Screen } from '@vemora/ui';
import { type ApiOptions, apiFetch } from '../../core/client';

/** Money and codes are never shown from the device's copy. */
const fetchJson = <Answer,>(path: string, options?: ApiOptions): Promise<Answer> =>
  apiFetch<Answer>(path, { ...options, live: true });

/** For workers who refer people themselves: their application, their invitations and their earnings. */
export const BusinessDevelopmentPartner = () => (
  <Screen title="My invitations and earnings" width="form">
    <BdpInviteEarnCard apiFetch={fetchJson} />
  </Screen>
);
