import { Card, Section, ThemedText } from '@vemora/ui';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { KeyValueView } from '../../../desk-kit/record/KeyValueView';
import { joined } from '../../../desk-kit/words';
import { listingAppeal } from './queries';

interface Props {
  appealId: string;
  /** The product that it is about. */
  name: string;
  /** Which press asked for it. */
  press: number;
}

export function AppealDetail({ appealId, name, press }: Props) {
  return (
    <OpenedInSight>
      <Card>
        <Section title="Appeal detail" description={name}>
          <DeskRead
            of={useRead(listingAppeal(appealId, press))}
            errorTitle="Could not load this appeal."
            compact
          >
            {({ required_evidence, evidence, validation, history }) => (
              <>
                <ThemedText>{`Required evidence: ${required_evidence}`}</ThemedText>
                <Section title="Evidence">
                  <KeyValueView data={evidence} />
                </Section>
                <Section title="Validation">
                  <KeyValueView data={validation} />
                </Section>
                <ThemedText variant="bodySmall" tone="muted">
                  {`History: ${joined(...history.map(({ created_at, kind }) => `${created_at.slice(0, 16)} ${kind}`))}`}
                </ThemedText>
              </>
            )}
          </DeskRead>
        </Section>
      </Card>
    </OpenedInSight>
  );
}
