import { Card, formatUgx, Grid, Section, ThemedText } from '@vemora/ui';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { inviteEarnOverview } from '../queries';
import { partyName } from '../referrals/referralWords';

/** The cards of a line end together. */
const LEVEL = { flexGrow: 1 };

/** How both programmes stand. */
export const OverviewTab = () => (
  <DeskRead
    of={useRead(inviteEarnOverview)}
    loading="Loading…"
    errorTitle="Could not load the overview."
  >
    {({ referrals, underReview, commissions, allocationExceptions, bdps, withdrawals }) => (
      <Grid minColumnWidth={300} maxColumns={3}>
        <Card style={LEVEL}>
          <Section title="Referrals">
            <Lines
              of={referrals.map(
                ({ programme, status, count }) => `${programme} · ${status}: ${orDash(count)}`,
              )}
              none="None yet."
            />
            <ThemedText>{`Under fraud review: ${orDash(underReview)}`}</ThemedText>
          </Section>
        </Card>
        <Card style={LEVEL}>
          <Section title="Commission decisions">
            <Lines
              none="None yet."
              of={commissions.map(
                ({ programme, outcome, count, amount }) =>
                  `${programme} · ${outcome}: ${orDash(count)} (${formatUgx(amount)})`,
              )}
            />
            <ThemedText>
              {`Allocation exceptions (referral shortfalls for Finance): ${orDash(allocationExceptions)}`}
            </ThemedText>
          </Section>
        </Card>
        <Card style={LEVEL}>
          <Section title="Business Development Partners">
            <Lines
              none="None yet."
              of={bdps.map(({ status, count }) => `${status}: ${orDash(count)}`)}
            />
            <ThemedText variant="subheading">Withdrawals</ThemedText>
            <Lines
              none="None yet."
              of={withdrawals.map(
                ({ partyType, status, count, amount }) =>
                  `${partyName(partyType)} · ${status}: ${orDash(count)} (${formatUgx(amount)})`,
              )}
            />
          </Section>
        </Card>
      </Grid>
    )}
  </DeskRead>
);
