import { path } from '../../../api/request';
import type { ListingReview } from '../../../api/safetyTools/governance';
import { yesNo } from '../../../desk-kit/form/kinds';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import {
  always,
  asTyped,
  codeTyped,
  type Sent,
  type ToolAction,
} from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { listingReviews } from './queries';

const KINDS = { appealable: yesNo };

/** Only a "no" is said: otherwise the rule of the reason decides. */
const unlessAppealable: Sent = {
  field: 'appealable',
  of: (form) => (form.toSend('appealable') === false ? false : undefined),
};

const start = (id: string): ToolAction => ({
  label: 'Start review',
  path: path`/operations/marketplace-trust/listing-reviews/${id}/start`,
  known: 'same again',
});

const recordOf = (entry: ListingReview): ToolRecord => {
  const { restriction_id: id, review_started_at: started } = entry;
  return {
    id,
    name: entry.merchant_product_id,
    line: joined(
      entry.merchant_product_id,
      entry.rule_code,
      entry.outcome,
      entry.check_point,
      entry.documentation_ref && `document: ${entry.documentation_ref}`,
    ),
    notes: started ? [`Review started ${started.slice(0, 16)}`] : [],
    fields: {
      note: 'Internal decision note (required, never shown to the merchant)',
      code: 'Reason code for REJECT / SUSPEND (e.g. MISSING_INFORMATION, PROHIBITED_PRODUCT; list in Listing appeals tab)',
      message: "Message the merchant sees (optional; default = the reason's message)",
      appealable: "Appealable? yes / no (default = the reason's rule)",
    },
    once: ['note', 'message'],
    draft: 'decision',
    first: started ? undefined : { actions: [start(id)] },
    actions: ['APPROVE', 'REJECT', 'SUSPEND'].map((decision) => ({
      label: decision,
      path: path`/operations/marketplace-trust/listing-policy/${id}/decide`,
      body: {
        decision: always(decision),
        note: asTyped('note'),
        reason_code: codeTyped('code'),
        merchant_message: asTyped('message'),
        appealable: unlessAppealable,
      },
    })),
  };
};

export const ListingReviews = ({ of: tools }: { of: Tools }) => (
  <DeskRead of={useRead(listingReviews)} errorTitle="Could not load the listing reviews.">
    {({ queue }) =>
      queue && (
        <ToolRecords
          of={tools}
          records={queue.map(recordOf)}
          restsOn={asSeen(listingReviews, (now, id: string) =>
            now.queue?.find((one) => one.restriction_id === id),
          )}
          kinds={KINDS}
          none="Nothing waiting for review."
        />
      )
    }
  </DeskRead>
);
