import { useQuery } from '@tanstack/react-query';
import {
  Button,
  Card,
  formatDateTime,
  Grid,
  InlineAlert,
  Section,
  Stack,
  StatCard,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import type { RecruitmentDashboard } from '../../../api/recruitment/recruitmentRecords';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { actionLabel, workerOr } from '../common/recruitmentWords';
import { ShareCareersPage } from '../common/ShareCareersPage';
import { when } from '../common/ugandaTime';
import { recruitmentDashboard } from '../queries';
import type { RecruitmentTab } from '../tabs';
import { shownTiles } from './tiles';

interface Props {
  onOpen: (tab: RecruitmentTab, status?: string) => void;
}

/** What waits in recruitment, with the ways to it. */
export function DashboardTab({ onOpen }: Props) {
  const dashboard = useQuery(recruitmentDashboard());
  return (
    <RecruitmentRead of={dashboard} what="the recruitment dashboard" skeleton="tiles">
      {(read) => <Overview of={read} onOpen={onOpen} />}
    </RecruitmentRead>
  );
}

function Overview({
  of: { tiles, closingSoon, careers, recent },
  onOpen,
}: Props & { of: RecruitmentDashboard }) {
  const [sharing, setSharing] = useState(false);
  const shown = shownTiles(tiles);
  return (
    <Stack gap={4}>
      {shown.length > 0 ? (
        <Grid minColumnWidth={220}>
          {shown.map(({ label, value, icon, alerts, button, opens, status }) => (
            // As high as its line, so that the buttons are level.
            <Stack key={label} gap={2} style={{ flexGrow: 1 }}>
              <StatCard
                label={label}
                value={value}
                icon={icon}
                tone={alerts && value > 0 ? 'alert' : 'default'}
              />
              <Button
                variant="secondary"
                size="sm"
                accessibilityLabel={`${button} (${value})`}
                onPress={() => onOpen(opens, status)}
              >
                {button}
              </Button>
            </Stack>
          ))}
        </Grid>
      ) : (
        <InlineAlert>
          You have recruitment access, but none of it has figures to show here. Use the tabs above.
        </InlineAlert>
      )}
      {closingSoon.length > 0 && (
        <Card>
          <Section
            title="Vacancies closing within 7 days"
            actions={
              <Button variant="secondary" size="sm" onPress={() => onOpen('vacancies', 'OPEN')}>
                Open vacancies
              </Button>
            }
          >
            <Stack gap={1}>
              {closingSoon.map(({ vacancyId, title, closesAt }) => (
                <ThemedText key={vacancyId}>
                  {title} · closes {when(closesAt)}
                </ThemedText>
              ))}
            </Stack>
          </Section>
        </Card>
      )}
      {careers && (
        <Stack gap={3} style={{ alignItems: 'flex-start' }}>
          <Button variant="secondary" onPress={() => setSharing(!sharing)}>
            Share Careers page
          </Button>
        </Stack>
      )}
      {careers && sharing && <ShareCareersPage {...careers} />}
      {recent.length > 0 && (
        <Card>
          <Section title="Recent activity">
            <Lines
              variant="bodySmall"
              of={recent.map(({ at, action, by }) =>
                joined(formatDateTime(at), actionLabel(action), workerOr(by)),
              )}
            />
          </Section>
        </Card>
      )}
    </Stack>
  );
}
