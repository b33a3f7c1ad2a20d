import { Card, Section } from '@vemora/ui';
import type { LiveMapAnswer } from '../../api/liveMap/liveMap';
import { Lines } from '../../desk-kit/layout/Lines';
import { RecordList } from '../../desk-kit/layout/RecordList';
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
          <RecordList plain of={places} rowKey="key" empty="No PUDOs.">
            {({ name, status }) => (
              <StateLine state={status} tone="neutral">
                {`PUDO: ${name}`}
              </StateLine>
            )}
          </RecordList>
        </Section>
      </Card>
      <Card>
        <Section
          title="Service areas"
          description="No boundary polygons exist yet; the map shows each ward's extent from its merchants' locations."
        >
          <Lines
            variant="bodySmall"
            of={service_areas.map(
              ({ name, city, bounds }) =>
                name + (city ? `, ${city}` : '') + (bounds ? '' : ' (no located merchants)'),
            )}
            none="No service areas."
          />
        </Section>
      </Card>
    </>
  );
}
