import { messageOr } from '../../desk-kit/outcome/failureWords';

/** What the rules that are recorded with a name say of their writes: `useWrite({ ...recordedWrite, send })`. */
export const recordedWrite = {
  done: 'Saved. Recorded with your name.',
  failed: messageOr('Failed'),
};
