import type { StillSo } from '../../../api/request';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import type { RecordOf } from '../../../desk-kit/typing/recordOf';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Change {
  send: (still: StillSo) => Promise<unknown>;
  /** These two only for what no form sends. */
  of?: RecordOf;
  restsOn?: AsSeen<StillSo, unknown>;
}

/** Of all changes of the settings only one is on its way at a time: each makes a new version. */
export const useSettingsWrite = () =>
  useWrite<unknown, Change, StillSo>({
    of: ({ of }) => of,
    restsOn: ({ restsOn }) => restsOn ?? null,
    send: ({ send }, { still }) => send(still),
    done: 'Saved as a new version. Earned commissions keep the version they were earned under.',
    failed: orDoubt('Could not save.'),
    refresh: ['ie-settings'],
  });

export type SettingsWrite = ReturnType<typeof useSettingsWrite>;
