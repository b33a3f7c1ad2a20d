import type { CategoryRequest } from '../../../api/marketplaceTrust/listingAppeals';
import { path } from '../../../api/request';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { always, asTyped } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { categoryRequests } from './queries';

function recordOf(request: CategoryRequest): ToolRecord {
  const isNew = request.suggestion_type === 'NEW_CATEGORY';
  const category = request.suggestedCategory?.name ?? '';
  const decide = (decision: string) => ({
    path: path`/operations/marketplace-trust/category-requests/${request.suggestion_id}/decide`,
    body: { decision: always(decision), note: asTyped('note') },
  });
  return {
    id: request.suggestion_id,
    name: (isNew ? request.requested_name : request.product?.name) || category,
    line: joined(
      isNew
        ? `New category "${request.requested_name ?? ''}" under ${category}`
        : `Move "${request.product?.name ?? ''}" to ${category}`,
      request.rationale,
    ),
    fields: { note: 'Note to the merchant (required to decline)' },
    draft: 'decision',
    actions: [
      {
        label: isNew ? 'Accept (create it in Categories)' : 'Accept and apply',
        ...decide('ACCEPT'),
      },
      { label: 'Decline', ...decide('DECLINE') },
    ],
  };
}

/** Merchants who miss a category, or want a product in another one. */
export const CategoryRequests = ({ of: tools }: { of: Tools }) => (
  <DeskRead of={useRead(categoryRequests)} errorTitle="Could not load the category requests.">
    {({ requests }) => (
      <ToolRecords
        of={tools}
        records={requests.map(recordOf)}
        none="No category requests."
        restsOn={asSeen(categoryRequests, (now, id: string) =>
          now.requests.find((one) => one.suggestion_id === id),
        )}
      />
    )}
  </DeskRead>
);
