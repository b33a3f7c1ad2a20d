/*
 * Reduces a payment's state to one of five kinds and shows the words and tone of that kind in a
 * badge.
 */
import { Badge, type Tone } from '../components/Badge';

export type PaymentStatusKind = 'NOT_STARTED' | 'PENDING' | 'PROCESSING' | 'PAID' | 'FAILED';

/**
 * A state that is not listed, such as REFUNDED, becomes PROCESSING, so an unknown one is never
 * shown as paid or failed. Only null and undefined mean that nothing has started.
 */
const KINDS = new Map<string, PaymentStatusKind>([
  ['INTENT_CREATED', 'PENDING'],
  ['PROVIDER_REQUEST_SENT', 'PENDING'],
  ['PAID', 'PAID'],
  ['FAILED', 'FAILED'],
]);

/** What a payment's state means to the people who wait for it. */
export const paymentStatusKind = (state: string | null | undefined): PaymentStatusKind =>
  state === null || state === undefined ? 'NOT_STARTED' : (KINDS.get(state) ?? 'PROCESSING');

/**
 * The Record type makes the compiler ask for words and a tone whenever a kind is added.
 */
const WORDS: Record<PaymentStatusKind, { text: string; tone: Tone }> = {
  NOT_STARTED: { text: 'Payment not started', tone: 'neutral' },
  PENDING: { text: 'Waiting for you to approve the payment', tone: 'neutral' },
  PROCESSING: { text: 'Payment processing - confirming with the provider', tone: 'neutral' },
  PAID: { text: 'Paid', tone: 'healthy' },
  FAILED: { text: 'Payment failed', tone: 'alert' },
};

export interface PaymentStatusBadgeProps {
  state?: string | null;
  testID?: string;
}

export function PaymentStatusBadge({ state, testID }: PaymentStatusBadgeProps) {
  const { text, tone } = WORDS[paymentStatusKind(state)];
  return (
    <Badge tone={tone} testID={testID}>
      {text}
    </Badge>
  );
}
