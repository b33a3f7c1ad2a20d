import { Badge, Button, Card, Select, Stack, ThemedText } from '@vemora/ui';
import { type AdFinding, resolveAdFinding } from '../../api/advertising/advertising';
import { DecisionDialog } from '../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../desk-kit/decide/useDecision';
import { useReason } from '../../desk-kit/decide/useReason';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { useShown } from '../policy/shared/useShown';
import { FINDING_RESULTS, FINDING_STATES } from './adVocabulary';
import { adFindings } from './queries';

interface Resolution {
  finding: AdFinding;
  /** The state that it gets. */
  action: string;
}

/** Views, taps and enquiries that were rejected as invalid, until somebody has looked into them. */
export function Findings() {
  const shown = useShown(FINDING_STATES, 'OPEN');
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Select label="Show" options={FINDING_STATES} {...shown} />
          <ThemedText variant="bodySmall" tone="muted">
            Events in a finding were already rejected and never charged. A finding never punishes an
            advertiser by itself.
          </ThemedText>
        </Stack>
      </Card>
      <FindingList key={shown.value} state={shown.value} />
    </Stack>
  );
}

function FindingList({ state }: { state: string }) {
  const findings = useRead(adFindings(state));
  const found = useReason(1);
  const resolve = useDecision({
    read: adFindings(state),
    see: (listed, { finding }: Resolution) => {
      const now = listed.find(({ findingId }) => findingId === finding.findingId);
      return now && { state: now.state, note: now.note };
    },
    of: ({ choice: { finding } }) => ({ id: finding.findingId, name: finding.kind }),
    send: ({ choice: { finding, action } }, { still }) =>
      resolveAdFinding(finding.findingId, { state: action, resolution: found.typed }, still),
    done: (_, { choice }) => `The finding is marked ${choice.action}.`,
    refresh: ['ads-findings'],
  });
  return (
    <>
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
                    `${finding.advertiserType} ${finding.advertiserId} - campaign ${finding.campaignId}`,
                    finding.note,
                  ]}
                  actions={FINDING_RESULTS.map((action) => (
                    <Button
                      key={action}
                      size="sm"
                      variant="secondary"
                      disabled={resolve.busy}
                      onPress={() => resolve.open({ finding, action })}
                    >
                      {action}
                    </Button>
                  ))}
                />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={resolve}
        words={({ finding, action }) => ({
          title: `Mark this finding ${action}?`,
          about: `${finding.kind} - campaign ${finding.campaignId}`,
        })}
        reason={found}
        reasonLabel="What you found"
      />
    </>
  );
}
