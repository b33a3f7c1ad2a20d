import { formatDateTime } from '@vemora/ui';
import {
  moderateProductRequest,
  type ReportedRequest,
} from '../../../api/marketplaceTrust/marketplaceTrust';
import { joined } from '../../../desk-kit/words';
import { reportedRequests } from '../queries';
import { ReviewList, type ReviewRecord } from './ReviewList';

const recordOf = (request: ReportedRequest): ReviewRecord => {
  const { request_id: id, product_name: name, report_reason: reason, reported_at } = request;
  return {
    id,
    name,
    details: joined(
      request.category?.name,
      request.description,
      reported_at && `reported ${formatDateTime(reported_at)}`,
      reason,
    ),
    decisions: [
      {
        label: 'Close request',
        question: `Close request for ${name}?`,
        send: (still) => moderateProductRequest(id, { decision: 'close', reason }, still),
      },
      {
        label: 'Keep it open',
        question: `Keep open request for ${name}?`,
        send: (still) => moderateProductRequest(id, { decision: 'restore' }, still),
      },
    ],
  };
};

/** Products that customers look for, where others found something wrong with the request. */
export const ReportedRequests = () => (
  <ReviewList
    read={reportedRequests}
    recordsOf={({ requests }) => requests.map(recordOf)}
    reviewLabel="Review report"
    empty="No reported product requests."
  />
);
