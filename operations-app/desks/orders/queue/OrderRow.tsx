import {
  Badge,
  focusRing,
  formatDateTime,
  type Interaction,
  Row,
  spacing,
  ThemedText,
  TOKENS,
  tintBackground,
  useTheme,
} from '@vemora/ui';
import { Pressable, StyleSheet } from 'react-native';
import type { OrderDeskRow } from '../../../api/orders';
import { since, wordsFromSecondLetter } from '../../../desk-kit/words';
import { commerceLabel, flagLabel, orderStateTone, visibleOrderReference } from '../orderWords';

interface Props {
  order: OrderDeskRow;
  /** When the row was read, in milliseconds; its age counts from then. */
  readAt: number;
  selected: boolean;
  onPress: () => void;
}

const joined = (...parts: (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join(' · ');

interface Problem {
  key: string;
  label: string;
}

const problemsOf = ({ flags }: OrderDeskRow): Problem[] => [
  ...(flags.delivery_failed ? [{ key: 'failed', label: 'Delivery failed' }] : []),
  ...flags.open_flags.map((flag) => ({
    key: `${flag.reason} ${flag.since}`,
    label: flagLabel(flag.reason),
  })),
  ...(flags.refund_requested ? [{ key: 'refund', label: 'Refund requested' }] : []),
  ...(flags.disputed ? [{ key: 'disputed', label: 'Disputed' }] : []),
];

export function OrderRow({ order, readAt, selected, onPress }: Props) {
  const theme = useTheme();
  const accent = theme.chromeAccent ?? theme.primaryAction;
  const state = order.effective_state ?? order.state;
  const problems = problemsOf(order);
  const edge = selected ? accent : problems.length > 0 ? theme.alert : 'transparent';
  return (
    <Pressable
      accessibilityRole="button"
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        { borderLeftColor: edge },
        hovered && { backgroundColor: theme.neutralBg },
        selected && { backgroundColor: tintBackground(accent, theme, 10) },
        pressed && { backgroundColor: theme.border },
        focused && focusRing(accent, -2),
      ]}
    >
      <Row gap={2} align="flex-start" justify="space-between">
        <ThemedText variant="subheading" style={styles.name}>
          <ThemedText variant="subheading" style={styles.reference}>
            {visibleOrderReference(order)}
          </ThemedText>
          {` · ${order.business_buyer ? 'Business: ' : ''}${order.customer}`}
        </ThemedText>
        <Badge tone={orderStateTone(state)}>{wordsFromSecondLetter(state)}</Badge>
      </Row>
      <ThemedText variant="bodySmall" numberOfLines={1}>
        {joined(
          order.merchants.join(', ') || 'No merchant',
          order.riders.length > 0 && `delivery partner ${order.riders.join(', ')}`,
          order.city,
        )}
      </ThemedText>
      <ThemedText variant="caption" tone="muted">
        {joined(
          commerceLabel(order),
          wordsFromSecondLetter(order.fulfillment_type),
          formatDateTime(order.created_at),
          `in this status ${since(order.state_entered_at, readAt)}`,
          order.payment_state && `payment ${wordsFromSecondLetter(order.payment_state)}`,
        )}
      </ThemedText>
      {problems.length > 0 && (
        <Row wrap gap={1}>
          {problems.map(({ key, label }) => (
            <Badge key={key} tone="alert">
              {label}
            </Badge>
          ))}
        </Row>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { gap: spacing(1), padding: spacing(3), borderLeftWidth: 3 },
  name: { flex: 1, minWidth: 0 },
  reference: { fontFamily: TOKENS.monoFamily },
});
