import { Card, Section, Stack, Tabs, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { merchantActivation } from '../queries';
import { cohortWords } from './activationWords';

const WINDOWS = ['30', '60', '90'].map((days) => ({ key: days, label: `${days} days` }));

/** How far merchants get after their approval. */
export function ActivationFunnelCard() {
  const [window, setWindow] = useState('30');
  const activation = useRead(merchantActivation(window));
  return (
    <Card>
      <Section title="Merchant activation (by month approved)">
        <Tabs
          accessibilityLabel="Observation window"
          tabs={WINDOWS}
          active={window}
          onChange={setWindow}
        />
        <DeskRead of={activation} compact errorTitle="Could not load the funnel.">
          {({ cohorts, approval_time_unknown }) => (
            <Stack gap={1}>
              <Lines of={cohorts.map(cohortWords)} none="No merchants approved yet." />
              <ThemedText variant="bodySmall" tone="muted">
                {`Approval time unknown (created before tracking, no application record): ${approval_time_unknown}. Setup done and first listing are the first time the hourly check saw them.`}
              </ThemedText>
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
