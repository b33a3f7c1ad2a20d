import { Badge, Button, Card, Grid, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { type AdFinding, resolveAdFinding } from '../../api/advertising/advertising';
import type { StillSo } from '../../api/request';
import { asAtPress } from '../../desk-kit/form/asAtPress';
import { needed } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { orDash } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../desk-kit/write/useWrite';
import { useShown } from '../policy/shared/useShown';
import { FINDING_RESULTS, FINDING_STATES } from './adVocabulary';
import { adFindings } from './queries';

interface Resolution {
  finding: AdFinding;
  /** The state that it gets. */
  state: string;
}

/** Views, taps and enquiries that were rejected as invalid, until somebody has looked into them. */
export function Findings() {
  const shown = useShown(FINDING_STATES, 'OPEN');
  const read = adFindings(shown.value);
  const findings = useRead(read);
  // It stays: the same mostly holds for several of them.
  const found = useForm({ resolution: '' }, { kinds: { resolution: needed() } });
  const resolve = useWrite({
    form: asAtPress(found),
    of: ({ finding }) => ({ id: finding.findingId, name: finding.kind }),
    restsOn: asSeen(read, (listed, { finding }: Resolution) => {
      const now = listed.find(({ findingId }) => findingId === finding.findingId);
      return now && { state: now.state, note: now.note };
    }),
    send: ({ finding, state }: Resolution, { still }: Sending<StillSo>) =>
      resolveAdFinding(finding.findingId, { state, ...found.values }, still),
    done: (_, { state }) => `The finding is marked ${state}.`,
    refresh: ['ads-findings'],
    refreshAlways: true,
  });
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Grid minColumnWidth={280} maxColumns={2}>
            <Select label="Show" options={FINDING_STATES} {...shown} />
            <TextInput label="What you found" {...found.field('resolution')} />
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
                    `${finding.advertiserType} ${finding.advertiserId} - campaign ${orDash(finding.campaignId)}`,
                    finding.note,
                  ]}
                  actions={FINDING_RESULTS.map((state) => (
                    <Button
                      key={state}
                      size="sm"
                      variant="secondary"
                      disabled={!found.complete || resolve.busy}
                      onPress={() => resolve.run({ finding, state })}
                    >
                      {state}
                    </Button>
                  ))}
                />
                <Outcome of={resolve} about={finding.findingId} />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
