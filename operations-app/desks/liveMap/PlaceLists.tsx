import { Card, Section, ThemedText } from '@vemora/ui';
import type { LiveMapAnswer } from '../../api/deliveryNetwork';
import { StateLine } from '../../desk-kit/layout/StateLine';

/** The places that the work goes through. */
export function PlaceLists({ of: answer }: { of: LiveMapAnswer }) {
  const { pudos, pudo_stations, service_areas } = answer;
  // The two families may use the same ids.
  const places = [
    ...pudos.map((pudo) => ({ ...pudo, key: `transfer ${pudo.id}` })),
    ...pudo_stations.map((pudo) => ({ ...pudo, key: `station ${pudo.id}` })),
  ];
  return (
    <>
      <Card>
        <Section title="PUDOs">
          {places.map(({ key, name, status }) => (
            <StateLine key={key} state={status} tone="neutral">
              {`PUDO: ${name}`}
            </StateLine>
          ))}
        </Section>
      </Card>
      <Card>
        <Section
          title="Service areas"
          description="No boundary polygons exist yet; the map shows each ward's extent from its merchants' locations."
        >
          {service_areas.map(({ ward_id, name, city, bounds }) => (
            <ThemedText key={ward_id} variant="bodySmall">
              {name + (city ? `, ${city}` : '') + (bounds ? '' : ' (no located merchants)')}
            </ThemedText>
          ))}
        </Section>
      </Card>
    </>
  );
}
