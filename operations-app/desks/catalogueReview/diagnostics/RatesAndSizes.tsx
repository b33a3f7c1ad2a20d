import { useQuery } from '@tanstack/react-query';
import { Card, CategorySearch, ChoiceButtons, Section, Stack } from '@vemora/ui';
import { getBaseUrl } from '../../../core/serviceAccess';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { allCities } from '../../../desk-kit/read/areas';
import { catalogueTree } from '../../../desk-kit/read/catalogueTree';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { categoryRoots } from './categoryRoots';
import { Effective } from './Effective';

const ALL_CITIES = { value: '', label: 'Global only' };

/** Which rates, delivery rules and packed sizes apply to a category. */
export function RatesAndSizes() {
  const catalogue = useRead(catalogueTree);
  const cities = useQuery(allCities);
  const { params, change, open } = usePlace('CatalogueDiagnostics');
  const { nodeId = '', cityId = '' } = params;
  return (
    <Card>
      <Section title="Rates & sizes of a category">
        <DeskRead of={catalogue} compact errorTitle="Couldn't load the categories">
          {({ nodes }) => (
            <CategorySearch
              roots={categoryRoots(nodes)}
              baseUrl={getBaseUrl()}
              onSelect={({ id }) => open({ nodeId: id })}
            />
          )}
        </DeskRead>
        {nodeId !== '' && (
          <Stack gap={3}>
            <ChoiceButtons
              label="City"
              options={[
                ALL_CITIES,
                ...(cities.data ?? []).map(({ city_id, name }) => ({
                  value: city_id,
                  label: name,
                })),
              ]}
              value={cityId}
              onValueChange={(id) => change({ cityId: id || undefined })}
            />
            <FailedReadNotice of={cities} compact title="Couldn't load the cities" />
            <Effective nodeId={nodeId} cityId={cityId || null} />
          </Stack>
        )}
      </Section>
    </Card>
  );
}
