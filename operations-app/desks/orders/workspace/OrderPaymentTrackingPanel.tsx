import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import { Card, formatDateTime, formatUgx, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type {
  ContactAttempts,
  OrderPayments,
  OrderTracking,
} from '../../../api/orders/orderTracking';
import { joined, orDash } from '../../../desk-kit/words';
import { contactAttempts, orderPayments, orderTracking } from '../queries';

/** An answer that failed, or that isn't what it should be, counts as nothing. */
const answerOf = <Answer,>(
  { data, isError }: UseQueryResult<Answer>,
  isProper: (answer: Answer) => boolean,
): Answer | undefined => (!isError && data && isProper(data) ? data : undefined);

/** Payment attempts, tracking and calls to the customer, as far as the worker may read them. */
export function OrderPaymentTrackingPanel({ orderId }: { orderId: string }) {
  const payments = answerOf(
    useQuery(orderPayments(orderId)),
    ({ attempts, flags }) => Array.isArray(attempts) && Boolean(flags),
  );
  const tracking = answerOf(
    useQuery(orderTracking(orderId)),
    ({ parcels, timeline }) => Array.isArray(parcels) && Array.isArray(timeline),
  );
  const contacts = answerOf(
    useQuery(contactAttempts(orderId)),
    ({ attempts }) => Array.isArray(attempts) && attempts.length > 0,
  );
  if (!payments && !tracking && !contacts) return null;
  return (
    <Card>
      <Stack gap={4}>
        {payments && <PaymentAttempts of={payments} />}
        {tracking && <Tracking of={tracking} />}
        {contacts && <Contacts of={contacts} />}
      </Stack>
    </Card>
  );
}

interface PartProps {
  title: string;
  children: ReactNode;
}

const Part = ({ title, children }: PartProps) => (
  <Stack gap={1}>
    <ThemedText variant="heading">{title}</ThemedText>
    {children}
  </Stack>
);

interface LineProps {
  strong?: boolean;
  children: string;
}

const Line = ({ strong = false, children }: LineProps) => (
  <ThemedText variant="bodySmall" style={strong && { fontWeight: '700' }}>
    {children}
  </ThemedText>
);

const paymentWarnings = ({ flags }: OrderPayments): string[] => [
  ...(flags.more_than_one_paid_attempt
    ? ['Possible double payment. Check all confirmed payments before taking action.']
    : []),
  ...(flags.paid_amount_differs_from_total
    ? ['A confirmed payment differs from the order total. Check the amount.']
    : []),
  ...(flags.open_attempts > 0
    ? [
        `${flags.open_attempts} payment(s) still waiting, oldest ${orDash(flags.oldest_open_minutes)} min.`,
      ]
    : []),
];

function PaymentAttempts({ of: payments }: { of: OrderPayments }) {
  const { order_total, attempts, payment_requests } = payments;
  return (
    <Part title={`Payment attempts (order total ${formatUgx(order_total)})`}>
      {paymentWarnings(payments).map((warning) => (
        <Line key={warning} strong>
          {warning}
        </Line>
      ))}
      {attempts.length === 0 && <Line>No payment has been started.</Line>}
      {attempts.map((attempt) => (
        <Line key={attempt.attempt_id}>
          {joined(
            formatDateTime(attempt.created_at),
            attempt.state,
            formatUgx(attempt.amount),
            `${attempt.provider || 'counter'} ${attempt.paying_number ?? ''}`,
            attempt.paid_by_someone_else && 'paid by someone else',
            attempt.failure?.code,
            attempt.provider_reason && `provider: ${attempt.provider_reason}`,
          )}
        </Line>
      ))}
      {payment_requests?.map(({ payment_request_id, status, amount, expires_at }) => (
        <Line key={payment_request_id}>
          {`Payment link: ${status}, ${formatUgx(amount)}, ends ${formatDateTime(expires_at)}`}
        </Line>
      ))}
    </Part>
  );
}

type LiveLocation = OrderTracking['parcels'][number]['live_location'];

function liveLocation({ available, position_age_seconds: age }: LiveLocation): string {
  if (available) return 'live location yes';
  const known = typeof age === 'number';
  return `live location no${known ? ` (last position ${Math.round(age / 60)} min ago)` : ''}`;
}

const Tracking = ({ of: { parcels, timeline } }: { of: OrderTracking }) => (
  <Part title="Tracking">
    {parcels.map((parcel, index) => (
      <Line key={parcel.parcel_id ?? index} strong={parcel.late}>
        {joined(
          `${parcel.merchant || 'Merchant'}: ${parcel.label}`,
          parcel.service,
          parcel.late && 'later than estimated',
          liveLocation(parcel.live_location),
        )}
      </Line>
    ))}
    {timeline.map(({ sequence, at, label, source, merchant }) => (
      <Line key={sequence}>{joined(formatDateTime(at), label, source, merchant)}</Line>
    ))}
  </Part>
);

const Contacts = ({ of: { unreachable, failed, attempts } }: { of: ContactAttempts }) => (
  <Part
    title={`Delivery Partner contact (${orDash(unreachable)} unreachable, ${orDash(failed)} failed)`}
  >
    {attempts.map(({ session_id, opened_at, channel, outcome, note }) => (
      <Line key={session_id}>{joined(formatDateTime(opened_at), channel, outcome, note)}</Line>
    ))}
  </Part>
);
