import { ListGroup } from '../../components/ListGroup';
import { ListRow } from '../../components/ListRow';
import { StatCard } from '../../components/StatCard';
import { ThemedText } from '../../components/Text';
import { formatDateTime, formatUgx } from '../../format/format';
import type { IconName } from '../../icons/iconNames';
import { Grid } from '../../layout/Grid';
import { BREAKPOINTS } from '../../theme/tokens';
import type { PayoutSummary } from '../payoutRecords';
import { isPositive } from '../payoutRules';

interface Tile {
  icon: IconName;
  label: string;
  value: string;
  caption: string;
  alerting?: boolean;
}

/** From here on all tiles stand in one line. */
const ONE_LINE = 1150;

interface Props {
  summary: PayoutSummary;
  /** Of the card that holds the tiles. */
  width: number;
  testID: string;
}

/** Where the partner's other money is. */
export function MoneyTiles({ summary, width, testID }: Props) {
  const tiles = tilesOf(summary);
  if (width < BREAKPOINTS.medium) {
    return (
      <ListGroup testID={`${testID}-breakdown`}>
        {tiles.map(({ icon, label, value, caption, alerting }) => (
          <ListRow
            key={label}
            icon={icon}
            iconTone={alerting ? 'alert' : 'default'}
            title={label}
            subtitle={
              <ThemedText variant="caption" tone="muted">
                {caption}
              </ThemedText>
            }
            meta={
              <ThemedText
                variant="numeric"
                tone={alerting ? 'alert' : 'default'}
                style={{ fontWeight: '700', textAlign: 'right' }}
              >
                {value}
              </ThemedText>
            }
          />
        ))}
      </ListGroup>
    );
  }
  const columns =
    width >= ONE_LINE
      ? { minColumnWidth: 250, maxColumns: 4 }
      : { minColumnWidth: 300, maxColumns: 2 };
  return (
    <Grid {...columns} testID={`${testID}-breakdown`}>
      {tiles.map(({ alerting, ...tile }) => (
        <StatCard key={tile.label} {...tile} tone={alerting ? 'alert' : 'default'} />
      ))}
    </Grid>
  );
}

function tilesOf(summary: PayoutSummary): Tile[] {
  const { heldBalance, reservedForPayout, paidTotal, recovery } = summary;
  const tiles: Tile[] = [
    {
      icon: 'lock',
      label: 'Held, not available yet',
      value: formatUgx(heldBalance ?? 0),
      caption: isPositive(heldBalance)
        ? releaseText(summary.payoutPolicy?.nextReleaseAt)
        : 'Nothing is held',
    },
    {
      icon: 'send',
      label: 'Money being sent',
      value: formatUgx(reservedForPayout ?? 0),
      caption: 'On the way to your payout account',
    },
    {
      icon: 'check-circle',
      label: 'Total paid',
      value: formatUgx(paidTotal ?? 0),
      caption: 'Payouts completed so far',
    },
  ];
  if (recovery) {
    const alerting = isPositive(recovery.owed);
    tiles.push({
      icon: 'receipt',
      label: 'Owed to Vemora',
      value: formatUgx(recovery.owed),
      caption: alerting ? 'For refunds paid to customers' : 'Nothing is owed',
      alerting,
    });
  }
  return tiles;
}

const releaseText = (nextReleaseAt: string | null | undefined) =>
  nextReleaseAt
    ? `Next release ${formatDateTime(nextReleaseAt)}`
    : 'Waiting for a return, refund or dispute to close';
