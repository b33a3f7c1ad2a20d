import { Card, Grid, Stack, ThemedText } from '@vemora/ui';
import type { AdDesk } from '../../api/advertising/advertising';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { assistantWords, verticalWords } from './adWords';
import { LinesCard } from './LinesCard';
import { adDesk } from './queries';

/** How advertising stands, and what waits for a worker. */
export function Overview() {
  const desk = useRead(adDesk);
  return (
    <DeskRead
      of={desk}
      compact
      errorTitle="Could not load the advertising desk."
      loading="Loading the advertising desk..."
    >
      {(answer) => <DeskReport of={answer} />}
    </DeskRead>
  );
}

const SERVING =
  'Advertising is serving. Turning it off stops every advertisement at once and changes nothing else: search, browsing, Vemora AI, ordering and checkout carry on exactly as they are.';
const NOT_SERVING =
  'No advertisement is being served and nothing is being charged anywhere on Vemora. Campaigns can still be prepared. Turn it on under Switches.';

function DeskReport({ of: desk }: { of: AdDesk }) {
  const { globalOn, attention, pricing, analytics, inactivePlacements, rules } = desk;
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={1}>
          <ThemedText variant="heading">{`Vemora Ads is ${globalOn ? 'ON' : 'OFF'}`}</ThemedText>
          <ThemedText variant="bodySmall">{globalOn ? SERVING : NOT_SERVING}</ThemedText>
        </Stack>
      </Card>
      <Grid minColumnWidth={320} maxColumns={2}>
        <LinesCard
          title="Waiting for a worker"
          lines={[
            `Campaigns to review: ${attention.pendingReview}`,
            `Paused because the advertiser has no balance: ${attention.pausedForNoBalance}`,
            `Budget used up: ${attention.budgetExhausted}`,
            `Open invalid-activity findings: ${attention.openFraudFindings}`,
          ]}
        />
        <LinesCard
          title="Prices"
          lines={[
            { remark: pricing.note },
            ...pricing.unpriced.map(
              ({ name, billingModel, note }) => `${name} (${billingModel}) - ${note}`,
            ),
          ]}
        />
      </Grid>
      <LinesCard
        title="Measured performance"
        lines={[
          { remark: analytics.measurement },
          ...analytics.byVertical.map(verticalWords),
          assistantWords(analytics.assistant),
          { remark: analytics.assistant.note },
        ]}
      />
      {inactivePlacements.length > 0 && (
        <LinesCard
          title="Inventory not on sale"
          lines={inactivePlacements.map(
            ({ placementCode, where }) => `${placementCode} - ${where}`,
          )}
        />
      )}
      <LinesCard
        lines={[
          { remark: rules.noSubscriptions },
          { remark: rules.commissionSeparate },
          { remark: rules.organicProtected },
        ]}
      />
    </Stack>
  );
}
