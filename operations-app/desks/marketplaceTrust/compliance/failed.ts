import { messageOr } from '../../../desk-kit/write/failureWords';

export const failed = messageOr('Failed');
