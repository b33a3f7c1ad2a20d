import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Card, Grid, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { type AdFinding, resolveAdFinding } from '../../api/advertising/advertising';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import { useReason } from '../../desk-kit/decide/useReason';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { FINDING_RESULTS, FINDING_STATES } from './adVocabulary';
import { adFindings } from './queries';
import { RecordList } from './RecordList';
import { useRecordWrite } from './useRecordWrite';

/** Views, taps and enquiries that were rejected as invalid, until somebody has looked into them. */
export function Findings() {
  const [state, setState] = useState('OPEN');
  const found = useReason(1);
  const findings = useQuery(adFindings(state));
  const resolve = useRecordWrite({
    send: ({ id, state: next }: { id: string; state: string }) =>
      resolveAdFinding(id, { state: next, resolution: found.typed }),
    refresh: ['ads-findings'],
  });
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Grid minColumnWidth={280} maxColumns={2}>
            <Select label="Show" options={FINDING_STATES} value={state} onValueChange={setState} />
            <ReasonField of={found} label="What you found" />
          </Grid>
          <ThemedText variant="bodySmall" tone="muted">
            Events in a finding were already rejected and never charged. A finding never punishes an
            advertiser by itself.
          </ThemedText>
        </Stack>
      </Card>
      <RecordList
        of={findings}
        errorTitle="Could not load the findings."
        none="No findings in this state."
        idOf={({ findingId }) => findingId}
        write={resolve}
      >
        {(finding: AdFinding) => (
          <RecordLine
            title={finding.kind}
            mark={
              <>
                <Badge tone={finding.state === 'OPEN' ? 'alert' : 'neutral'}>{finding.state}</Badge>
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
                onPress={() => resolve.run({ id: finding.findingId, state: next })}
              >
                {next}
              </Button>
            ))}
          />
        )}
      </RecordList>
    </Stack>
  );
}
