import type { VehicleSale } from '../../../api/assets/assetSales';
import { codeLabels } from '../../../desk-kit/words';
import type { SaleDecisionKind } from './saleDecisions';

export const SALE_STEP_LABELS = {
  DOCUMENT_CHECK: 'Vehicle papers',
  TEST_DRIVE: 'Test drive',
  INSPECTION_REPORT: 'Inspection report',
  HANDOVER: 'Vehicle handed over',
  OWNERSHIP_TRANSFER_EVIDENCE: 'Ownership transfer papers',
  BUYER_ACKNOWLEDGEMENT: 'Buyer confirms receipt',
};

export const saleStep = codeLabels(SALE_STEP_LABELS);

export const saleStepState = codeLabels(
  {
    ACCEPTED: 'Checked',
    EVIDENCE_SUBMITTED: 'Ready to check',
    REJECTED: 'Needs correction',
    WAIVED: 'Not required',
  },
  () => 'Waiting',
);

export const SALE_PAYMENT_LABELS = {
  CAPTURED: 'Payment confirmed',
  PARTIALLY_REFUNDED: 'Part refunded',
  REFUNDED: 'Refund recorded',
  REFUND_PENDING: 'Refund being checked',
  PENDING: 'Waiting for provider',
  REQUIRES_ACTION: 'Buyer must finish payment',
  FAILED: 'Payment failed',
  CREATED: 'Not confirmed',
  REVERSED: 'Payment reversed',
  CANCELLED: 'Cancelled',
  EXPIRED: 'Expired',
};

export const salePayment = codeLabels(SALE_PAYMENT_LABELS, () => 'Check payment');

export const SALE_COMMAND_TITLES: Readonly<Record<SaleDecisionKind, string>> = {
  approve: 'Approve sale completion',
  payout: 'Send money to seller',
  refund: 'Refund buyer',
  accept: 'Accept these papers',
  reject: 'Reject these papers',
};

const SELLERS = codeLabels(
  { C2C: 'Personal seller', B2B: 'Business to business' },
  () => 'Business seller',
);

export const sellerKind = ({ channel }: VehicleSale): string => SELLERS(channel);
