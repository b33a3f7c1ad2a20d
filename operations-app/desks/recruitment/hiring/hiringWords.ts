import type {
  RecruitmentApplication,
  RecruitmentOffer,
  RecruitmentRecommendation,
} from '../../../api/recruitment/recruitmentRecords';
import { codeLabels } from '../../../desk-kit/words';

export const OFFER_PERIODS = [
  { value: 'HOUR', label: 'hour' },
  { value: 'DAY', label: 'day' },
  { value: 'WEEK', label: 'week' },
  { value: 'MONTH', label: 'month' },
  { value: 'YEAR', label: 'year' },
];

export const APPROVAL_STATUS_LABELS = {
  PENDING: 'Waiting for the CEO',
  APPROVED: 'Approved',
  DECLINED: 'Declined',
  RETURNED: 'Returned to HR',
};

export const approvalStatusLabel = codeLabels(APPROVAL_STATUS_LABELS, String);

const GONE = ['SUPERSEDED', 'WITHDRAWN'];

export const currentOffer = ({
  offers,
}: Pick<RecruitmentApplication, 'offers'>): RecruitmentOffer | undefined =>
  offers.find(({ status }) => !GONE.includes(status));

export const pendingRecommendation = ({
  recommendations,
}: Pick<RecruitmentApplication, 'recommendations'>): RecruitmentRecommendation | undefined =>
  recommendations.find(({ status }) => status === 'PENDING');
