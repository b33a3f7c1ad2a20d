import { messageOr } from '../../../desk-kit/outcome/failureWords';

export const failed = messageOr('Failed');
