import { Badge, Button, Card, Row, Section, ThemedText } from '@vemora/ui';
import type { WardDeskOverview, WardManagerScore, WardSummary } from '../../api/wardDesk/wardDesk';
import { QueueRow } from '../../desk-kit/layout/QueueRow';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { usePlace } from '../../desk-kit/place/usePlace';
import { joined, orDash } from '../../desk-kit/words';
import { gapLabel, wardTitle } from './wardWords';

const GAPS = 'gaps';

const totalsLine = ({ totals, merchantTarget }: WardDeskOverview): string =>
  joined(
    `${totals.wards} wards`,
    `${orDash(totals.withoutPudo)} without a PUDO`,
    `${orDash(totals.fewMerchants)} with fewer than ${orDash(merchantTarget)} active merchants`,
    `${orDash(totals.withoutWardManager)} with no Ward Manager`,
  );

const scoreLine = ({ name, visits, recommended, approved, rejected }: WardManagerScore): string =>
  `${name}: ${orDash(visits)} visits recorded · ${orDash(recommended)} applicants recommended · ${orDash(approved)} of those approved, ${orDash(rejected)} rejected`;

/** All wards in the worker's reach, each with what it lacks. */
export function WardList({ overview }: { overview: WardDeskOverview }) {
  const { params, change, linkTo } = usePlace('WardDesk');
  const onlyGaps = params.show === GAPS;
  const { wards, wardManagerScores: scores } = overview;
  const shown = wards.filter(({ gaps }) => !onlyGaps || gaps.length > 0);
  return (
    <>
      <Card padding="sm">
        <Row wrap justify="space-between">
          <ThemedText variant="bodySmall" style={{ flexShrink: 1, minWidth: 0 }}>
            {totalsLine(overview)}
          </ThemedText>
          <Button
            size="sm"
            variant={onlyGaps ? 'primary' : 'secondary'}
            onPress={() => change({ show: onlyGaps ? undefined : GAPS })}
          >
            {onlyGaps ? 'Showing wards with gaps' : 'Show only wards with gaps'}
          </Button>
        </Row>
      </Card>
      {scores && scores.length > 0 && (
        <Card padding="sm">
          <Section title="Ward Managers">
            {scores.map((score) => (
              <ThemedText key={score.operatorId} variant="bodySmall">
                {scoreLine(score)}
              </ThemedText>
            ))}
          </Section>
        </Card>
      )}
      <RecordList
        of={shown}
        rowKey="wardId"
        empty={{
          icon: 'layers',
          title:
            wards.length > 0
              ? 'No ward has a gap.'
              : 'No wards assigned to you yet. Ask your City Manager.',
        }}
      >
        {(ward) => (
          <QueueRow
            {...linkTo({ wardId: ward.wardId, tab: undefined })}
            selected={false}
            needsAttention={ward.gaps.length > 0}
          >
            <WardLines of={ward} />
          </QueueRow>
        )}
      </RecordList>
    </>
  );
}

function WardLines({ of: ward }: { of: WardSummary }) {
  const managers = ward.wardManagers.map(({ name }) => name).join(', ') || 'none';
  return (
    <>
      <Row wrap gap={1}>
        <ThemedText variant="subheading">{wardTitle(ward)}</ThemedText>
        {ward.gaps.map((gap) => (
          <Badge key={gap} tone="alert">
            {gapLabel(gap)}
          </Badge>
        ))}
      </Row>
      <ThemedText variant="bodySmall" tone="muted">
        {joined(
          `${orDash(ward.activeMerchants)} active merchants (${orDash(ward.merchants)} in all)`,
          `${orDash(ward.pudoPoints)} PUDO`,
          `${orDash(ward.riders)} Delivery Partners`,
          `${orDash(ward.openApplications)} applications waiting`,
        )}
      </ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {`Ward Manager: ${managers}`}
      </ThemedText>
    </>
  );
}
