import { Badge, Button, Card, Grid, Select, Stack, ThemedText } from '@vemora/ui';
import { type AdFinding, resolveAdFinding } from '../../api/advertising/advertising';
import type { StillSo } from '../../api/request';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import { useReason } from '../../desk-kit/decide/useReason';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { asSeen } from '../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../desk-kit/write/useWrite';
import { useShown } from '../policy/shared/useShown';
import { FINDING_RESULTS, FINDING_STATES } from './adVocabulary';
import { adFindings } from './queries';

interface ToResolve {
  finding: AdFinding;
  state: string;
}

/** Views, taps and enquiries that were rejected as invalid, until somebody has looked into them. */
export function Findings() {
  const shown = useShown(FINDING_STATES, 'OPEN');
  const state = shown.value;
  const found = useReason(1);
  const findings = useRead(adFindings(state));
  const resolve = useWrite({
    form: found,
    of: ({ finding }: ToResolve) => ({ id: finding.findingId, name: finding.kind }),
    send: ({ finding, state: next }: ToResolve, { still }: Sending<StillSo>) =>
      resolveAdFinding(finding.findingId, { state: next, resolution: found.typed }, still),
    restsOn: asSeen(adFindings(state), (listed, { finding }: ToResolve) => {
      const now = listed.find(({ findingId }) => findingId === finding.findingId);
      return now && { state: now.state, note: now.note };
    }),
    done: (_, { state: next }) => `The finding is marked ${next}.`,
    refresh: ['ads-findings'],
  });
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Grid minColumnWidth={280} maxColumns={2}>
            <Select label="Show" options={FINDING_STATES} {...shown} />
            <ReasonField of={found} label="What you found" />
          </Grid>
          <ThemedText variant="bodySmall" tone="muted">
            Events in a finding were already rejected and never charged. A finding never punishes an
            advertiser by itself.
          </ThemedText>
        </Stack>
      </Card>
      <DeskRead of={findings} compact errorTitle="Could not load the findings.">
        {(listed) => (
          <RecordList
            of={listed}
            rowKey="findingId"
            told={resolve}
            empty={{ title: 'No findings in this state.' }}
          >
            {(finding) => (
              <ListEntry>
                <RecordLine
                  title={finding.kind}
                  mark={
                    <>
                      <Badge tone={finding.state === 'OPEN' ? 'alert' : 'neutral'}>
                        {finding.state}
                      </Badge>
                      <Badge>{`${finding.eventsRejected} rejected`}</Badge>
                    </>
                  }
                  lines={[
                    `${finding.advertiserType} ${finding.advertiserId} - campaign ${finding.campaignId}`,
                    finding.note,
                  ]}
                  actions={FINDING_RESULTS.map((next) => (
                    <Button
                      key={next}
                      size="sm"
                      variant="secondary"
                      disabled={!found.enough || resolve.busy}
                      onPress={() => resolve.run({ finding, state: next }, found.trimmed)}
                    >
                      {next}
                    </Button>
                  ))}
                />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
