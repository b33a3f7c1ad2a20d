import { Card, Divider, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { GeneratedDefaults } from '../../../api/shipping/shippingDefaults';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { defaultsRuns, shippingCoverage } from '../queries';
import { coverageLines, runWords } from './coverageWords';
import { GeneratorForm } from './GeneratorForm';
import { Proposals } from './Proposals';

const ABOUT =
  'Vemora ships a baseline policy for every catalogue family (installed automatically; your changes are never overwritten by a later baseline). Policy coverage and measurement coverage are counted separately. Every delivery-eligible category also has a labelled weight and size estimate (never verified); merchants confirm or correct it, and Operations can edit, approve or restore it per category.';

const RUNS_SHOWN = 10;

interface Props {
  /** Opens a category in the policy panel. */
  onPick: (categoryId: string) => void;
}

/** How many categories have a policy and a size, and the generator that proposes what is missing. */
export function ShippingDefaultsCard({ onPick }: Props) {
  const coverage = useRead(shippingCoverage);
  const runs = useRead(defaultsRuns);
  const [generated, setGenerated] = useState<GeneratedDefaults>();
  const [struckOut, setStruckOut] = useState<string[]>([]);
  return (
    <Card>
      <Section title="Shipping defaults and coverage" description={ABOUT}>
        <DeskRead of={coverage} compact errorTitle="Could not load the coverage.">
          {(answer) => (
            <Stack gap={1}>
              {coverageLines(answer).map(({ text, warns }) => (
                <ThemedText key={text} variant="bodySmall" tone={warns ? 'alert' : 'default'}>
                  {text}
                </ThemedText>
              ))}
            </Stack>
          )}
        </DeskRead>
        <Divider />
        <GeneratorForm
          onGenerated={(answer) => {
            setGenerated(answer);
            setStruckOut([]);
          }}
        />
        {generated && (
          <Proposals
            of={generated}
            struckOut={struckOut}
            onStrikeOut={setStruckOut}
            onPick={onPick}
          />
        )}
        <Divider />
        <ThemedText variant="subheading">History</ThemedText>
        <DeskRead of={runs} compact errorTitle="Could not load the history.">
          {({ runs: all }) => (
            <Lines
              variant="bodySmall"
              tone="muted"
              of={all.slice(0, RUNS_SHOWN).map(runWords)}
              none="No runs yet."
            />
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
