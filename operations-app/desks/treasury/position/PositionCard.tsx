import { Badge, Card, InlineAlert, KeyValueList, Section, ThemedText } from '@vemora/ui';
import type { TreasuryPosition } from '../../../api/treasury/treasury';
import { formatAmount } from '../treasuryWords';
import { positionFigures } from './positionFigures';

/** What one way of transferring may move now, and what limits it. */
export const PositionCard = ({ title, p }: { title: string; p: TreasuryPosition }) => (
  <Card style={{ flexGrow: 1 }}>
    <Section title={title}>
      {/* Not beside the title: two of these cards share a tablet's width. */}
      <Badge tone={p.blocking.length ? 'alert' : 'healthy'}>
        {`Transferable now: ${formatAmount(p.transferable, p.currency)}`}
      </Badge>
      <KeyValueList items={positionFigures(p)} />
      {p.blocking.map((reason) => (
        <InlineAlert key={reason} tone="alert">
          {reason}
        </InlineAlert>
      ))}
      {p.notes.map((note) => (
        <ThemedText key={note} variant="caption" tone="muted">
          {note}
        </ThemedText>
      ))}
    </Section>
  </Card>
);
