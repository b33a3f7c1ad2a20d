import { formatDate } from '@vemora/ui';
import type { PurchaseOrderTimeline } from '../../../api/wholesale/wholesaleOrders';
import { joined, lowerCode } from '../../../desk-kit/words';
import { amountWords } from '../wholesaleWords';

export const timelineHeading = ({ reconciliation }: PurchaseOrderTimeline): string =>
  `Receiving ${lowerCode(reconciliation.receipt_status)} · reconciliation ${lowerCode(reconciliation.status)}`;

/** What happened to an order from its approval to its money, a line each. */
export const timelineWords = ({
  reconciliation: { money },
  approval,
  quotation,
  shipments,
  receipts,
  claims,
}: PurchaseOrderTimeline): string[] => [
  ...(approval?.status
    ? [joined(`Internal approval: ${lowerCode(approval.status)}`, approval.cost_centre)]
    : []),
  ...(quotation
    ? [
        `Quotation ${quotation.rfq_number}: ${quotation.versions
          .map((one) => `v${one.version} ${lowerCode(one.by)} ${amountWords(one.goods_total)}`)
          .join(', ')}`,
      ]
    : []),
  ...shipments.map(({ shipment_number, status, package_count: count }) =>
    joined(shipment_number, lowerCode(status), !!count && `${count} package(s)`),
  ),
  ...receipts.map(({ receipt_number, at, lines }) =>
    joined(receipt_number, formatDate(at), lines.map(receivedWords).join('; ')),
  ),
  ...claims.map((claim) =>
    joined(
      claim.claim_number,
      lowerCode(claim.kind),
      amountWords(claim.amount_claimed),
      lowerCode(claim.status),
      claim.outcome && lowerCode(claim.outcome),
    ),
  ),
  joined(
    `Paid ${amountWords(money.paid)}`,
    `refunded ${amountWords(money.refunded)}`,
    `pending ${amountWords(money.refunds_pending)}`,
    `credit notes ${amountWords(money.credit_notes)}`,
    money.settlement_stage,
  ),
];

const receivedWords = ({
  accepted,
  damaged,
  rejected,
  missing,
  booked,
}: PurchaseOrderTimeline['receipts'][number]['lines'][number]): string =>
  `accepted ${accepted}, damaged ${damaged}, rejected ${rejected}, missing ${missing}${booked ? '' : ' (not booked)'}`;
