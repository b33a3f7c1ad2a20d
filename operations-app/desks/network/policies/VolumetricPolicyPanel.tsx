import { useQuery } from '@tanstack/react-query';
import { Card, Section, ThemedText } from '@vemora/ui';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { volumetricPolicy } from '../queries';

/** How much room counts as a kilogram. Nobody changes it here. */
export function VolumetricPolicyPanel() {
  const current = currentAnswer(useQuery(volumetricPolicy))?.current;
  return (
    <Card>
      <Section title="Volumetric weight divisor">
        <ThemedText>
          {`L×W×H ÷ ${current?.divisor ?? '…'} cm³ per kg — fixed by the Vemora delivery rules.`}
        </ThemedText>
      </Section>
    </Card>
  );
}
