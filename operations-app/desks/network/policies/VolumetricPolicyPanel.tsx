import { useQuery } from '@tanstack/react-query';
import { Card, Section, ThemedText } from '@vemora/ui';
import { volumetricPolicy } from '../queries';

/** How much room counts as a kilogram. Nobody changes it here. */
export function VolumetricPolicyPanel() {
  const { data } = useQuery(volumetricPolicy);
  return (
    <Card>
      <Section title="Volumetric weight divisor">
        <ThemedText>
          {`L×W×H ÷ ${data?.current.divisor ?? '…'} cm³ per kg — fixed by the Vemora delivery rules.`}
        </ThemedText>
      </Section>
    </Card>
  );
}
