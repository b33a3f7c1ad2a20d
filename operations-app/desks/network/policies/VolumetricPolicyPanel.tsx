import { Card, Section, ThemedText } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { volumetricPolicy } from '../queries';

const rule = (divisor: string) =>
  `L×W×H ÷ ${divisor} cm³ per kg — fixed by the Vemora delivery rules.`;

/** How much room counts as a kilogram. Nobody changes it here. */
export function VolumetricPolicyPanel() {
  return (
    <Card>
      <Section title="Volumetric weight divisor">
        <DeskRead
          of={useRead(volumetricPolicy)}
          compact
          errorTitle="Couldn't load the divisor"
          skeleton={<ThemedText>{rule('…')}</ThemedText>}
        >
          {({ current }) => <ThemedText>{rule(orDash(current.divisor))}</ThemedText>}
        </DeskRead>
      </Section>
    </Card>
  );
}
