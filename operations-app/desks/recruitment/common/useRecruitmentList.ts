import { usePlace } from '../../../desk-kit/place/usePlace';
import { useQueue } from '../../../desk-kit/read/useQueue';

/** The filters, search and page of the open tab's list, as the address has them. Typing searches at once. */
export const useRecruitmentList = () =>
  useQueue(usePlace('Recruitment'), { record: 'id', pauseMs: 0, least: 0, keepsBlanks: true });
