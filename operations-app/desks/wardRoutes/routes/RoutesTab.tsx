import { Grid, InlineAlert } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useNewest } from '../../../desk-kit/typing/useNewest';
import type { RouteTabProps } from '../useRouteWrite';
import { CityTimes } from './CityTimes';
import { NewRoute } from './NewRoute';
import { RouteCard } from './RouteCard';

/** The times of more cities than this would push the routes far down the page. */
const FEW_CITIES = 2;

/** The routes themselves, and how long their deliveries wait. */
export function RoutesTab({ data, ...shared }: RouteTabProps) {
  const { canManage, canApprove, cities, routes } = data;
  const { enough, trimmed } = shared.reason;
  const text = useNewest(() => trimmed);
  return (
    <>
      {canManage ? (
        <NewRoute data={data} {...shared} />
      ) : (
        <InlineAlert>
          Intracity routes are created by the city Delivery Partner Officer.
        </InlineAlert>
      )}
      {canApprove && (
        <Grid minColumnWidth={340} maxColumns={3}>
          {cities.map((city) => (
            <CityTimes key={city.cityId} of={city} open={cities.length <= FEW_CITIES} {...shared} />
          ))}
        </Grid>
      )}
      <RecordList
        plain
        of={routes}
        rowKey="routeId"
        nameOf={({ name }) => name}
        empty={{ icon: 'truck', title: 'No intracity routes yet.' }}
      >
        {(route) => <RouteCard route={route} data={data} reason={{ enough, text }} />}
      </RecordList>
    </>
  );
}
