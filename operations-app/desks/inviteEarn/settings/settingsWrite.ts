import { orDoubt } from '../../../desk-kit/outcome/failureWords';

/** What every change of the settings has in common. */
export const SETTINGS_WRITE = {
  done: 'Saved as a new version. Earned commissions keep the version they were earned under.',
  failed: orDoubt('Could not save.'),
  refresh: ['ie-settings'],
} as const;
