import { Button } from '@vemora/ui';
import { useState } from 'react';
import type { ListingAppeal } from '../../../api/marketplaceTrust/listingAppeals';
import { path } from '../../../api/request';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { always, asTyped, type ToolAction } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { AppealDetail } from './AppealDetail';
import { listingAppeals } from './queries';

const nameOf = ({ merchantProduct, merchant_product_id }: ListingAppeal) =>
  merchantProduct?.product?.name || merchant_product_id;

const DECISIONS = { 'Approve (re-validate)': 'APPROVE', 'Uphold rejection': 'UPHOLD' };

function recordOf(appeal: ListingAppeal, showDetail: () => void): ToolRecord {
  const { appeal_id: id, restriction } = appeal;
  const start: ToolAction = {
    label: 'Start review',
    path: path`/operations/marketplace-trust/listing-appeals/${id}/start`,
    known: 'same again',
  };
  const decisions = Object.entries(DECISIONS).map(([label, decision]) => ({
    label,
    path: path`/operations/marketplace-trust/listing-appeals/${id}/decide`,
    body: { decision: always(decision), message: asTyped('message') },
  }));
  return {
    id,
    name: nameOf(appeal),
    line: joined(
      nameOf(appeal),
      appeal.merchantProduct?.merchant?.business_name,
      appeal.status,
      `submitted ${appeal.submitted_at.slice(0, 16)}`,
    ),
    notes: [
      `Rejection: ${restriction?.decision_reason_code || 'not coded'} · "${restriction?.merchant_message ?? ''}" · internal note: ${restriction?.review_note || '—'}`,
    ],
    said: joined(
      `Merchant: ${appeal.explanation}`,
      appeal.correction_note && `correction: ${appeal.correction_note}`,
    ),
    fields: { message: 'Message to the merchant (required)' },
    draft: 'decision',
    first: {
      actions: appeal.status === 'APPEAL_SUBMITTED' ? [start] : [],
      beside: (
        <Button variant="secondary" size="sm" onPress={showDetail}>
          Evidence & validation
        </Button>
      ),
    },
    actions: decisions,
  };
}

/** Merchants who don't accept that a listing was rejected. */
export function ListingAppeals({ of: tools }: { of: Tools }) {
  const [shown, show] = useState({ appealId: '', name: '', press: 0 });
  const withDetail = (appeal: ListingAppeal) =>
    recordOf(appeal, () =>
      show(({ press }) => ({ appealId: appeal.appeal_id, name: nameOf(appeal), press: press + 1 })),
    );
  return (
    <>
      <DeskRead of={useRead(listingAppeals)} errorTitle="Could not load the appeals.">
        {({ appeals }) => (
          <ToolRecords
            of={tools}
            records={appeals.map(withDetail)}
            none="No open listing appeals."
            restsOn={asSeen(listingAppeals, (now, id: string) =>
              now.appeals.find((one) => one.appeal_id === id),
            )}
          />
        )}
      </DeskRead>
      {shown.appealId !== '' && <AppealDetail key={shown.press} {...shown} />}
    </>
  );
}
