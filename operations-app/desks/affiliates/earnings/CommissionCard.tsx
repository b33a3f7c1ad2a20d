import {
  Badge,
  focusRing,
  formatDateTime,
  formatUgx,
  Icon,
  type Interaction,
  Row,
  Stack,
  ThemedText,
  useTheme,
} from '@vemora/ui';
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { AffiliateCommission } from '../../../api/affiliates/affiliates';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { joined, lastEight, orDash } from '../../../desk-kit/words';
import { commissionStatus, commissionTone, entityText, streamText } from '../affiliateWords';
import { percentText } from '../shared/percentText';

/** One commission; a press shows how it was calculated. */
export function CommissionCard({ c }: { c: AffiliateCommission }) {
  const theme = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <ListEntry>
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        testID={`commission-${c.commissionId}`}
        style={({ focused }: Interaction) => [styles.head, focused && focusRing(theme.text)]}
      >
        <Stack gap={0} style={styles.words}>
          <Row wrap gap={1}>
            <ThemedText variant="subheading">{joined(formatUgx(c.net), c.entityName)}</ThemedText>
            <Badge tone={commissionTone(c.status)}>{commissionStatus(c.status)}</Badge>
          </Row>
          <ThemedText variant="bodySmall" tone="muted">
            {joined(
              c.kind === 'ADJUSTMENT' && 'Correction',
              c.entityType && entityText(c.entityType),
              `${streamText(c.stream)} revenue`,
              formatDateTime(c.earnedAt),
            )}
          </ThemedText>
        </Stack>
        <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={theme.textMuted} />
      </Pressable>
      {open && (
        <Stack gap={0}>
          {calculation(c).map((line) => (
            <ThemedText key={line} variant="bodySmall">
              {line}
            </ThemedText>
          ))}
          {c.reason && (
            <ThemedText variant="bodySmall" tone="muted">
              {c.reason}
            </ThemedText>
          )}
        </Stack>
      )}
    </ListEntry>
  );
}

const calculation = (c: AffiliateCommission): string[] => [
  `${c.entityType ? entityText(c.entityType) : 'Position'}: ${orDash(c.entityName)}`,
  `Order #${lastEight(c.orderId)}`,
  `Vemora recognized earning: ${formatUgx(c.vemoraEarning)}`,
  `${c.entityType ? `${entityText(c.entityType)} affiliate` : 'Position'} rate: ${percentText(c.rate)}`,
  `Commission: ${formatUgx(c.commission)}`,
  ...(Number(c.reversed) > 0 ? [`Reversed: ${formatUgx(c.reversed)}`] : []),
  `Status: ${commissionStatus(c.status)}`,
  `Payroll month: ${orDash(c.payrollMonth)}${
    c.paidAt ? ` · paid ${joined(formatDateTime(c.paidAt), c.payrollReference)}` : ''
  }`,
];

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1 },
});
