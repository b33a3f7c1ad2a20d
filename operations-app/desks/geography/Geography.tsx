import { ChoiceButtons, InlineAlert, LoadingSkeleton, Screen } from '@vemora/ui';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { ActionsHeld } from '../../desk-kit/ModuleActions';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../desk-kit/read/useLast';
import { useRead } from '../../desk-kit/read/useRead';
import { holdsModule, useWorkspaceAccess, workLevel } from '../../desk-kit/workspaceAccess';
import { LocationsTab } from '../addresses/shared/LocationsTab';
import { CitiesTab } from './cities/CitiesTab';
import { geographyOverview } from './queries';
import { ZonesTab } from './zones/ZonesTab';

const TABS = [
  { value: 'zones', label: 'Wards & delivery areas' },
  { value: 'locations', label: 'Location review' },
  { value: 'cities', label: 'Countries & cities' },
] as const;

const UNCONFIRMED = 'Could not confirm your access to this workspace.';
const NO_AREAS = 'Could not load your delivery areas.';

/** Where the marketplace works: its countries, cities and wards, and where deliveries are made. */
export function Geography() {
  const { params, change } = usePlace('Geography');
  const { query, state, me, meNow } = useWorkspaceAccess();
  // While access can't be read again the tabs stay, for what was typed into them.
  const known = useLast(me);
  const profile = state === 'refused' ? undefined : known;
  const overview = useRead(geographyOverview);

  const level = workLevel(profile);
  const isWide = level === 'PLATFORM' || level === 'COUNTRY';
  const tabs = TABS.filter(({ value }) => value !== 'cities' || isWide);
  const tab = tabs.find(({ value }) => value === params.tab) ?? TABS[0];
  usePageTitle({ tab: tab.label });

  if (!holdsModule(profile, 'GEOGRAPHY')) {
    return state === 'reading' ? (
      <LoadingSkeleton />
    ) : (
      <Screen title="Geography">
        {state === 'failed' ? (
          <FailedReadNotice of={query} title={UNCONFIRMED} compact />
        ) : (
          <InlineAlert
            tone="alert"
            action={{
              label: 'Try again',
              loading: query.isFetching,
              onPress: () => void query.refetch(),
            }}
          >
            {UNCONFIRMED}
          </InlineAlert>
        )}
      </Screen>
    );
  }
  return (
    <Screen title="Geography">
      <FailedReadNotice of={query} title={UNCONFIRMED} />
      <ChoiceButtons
        label="Geography"
        options={tabs}
        value={tab.value}
        onValueChange={(next) => change({ tab: next, placeId: undefined })}
      />
      <ActionsHeld value={!meNow}>
        {/* Whoever draws a boundary looks up the mapped places meanwhile. */}
        <KeptWhileHidden shown={tab.value === 'zones'}>
          <DeskRead of={overview} compact errorTitle={NO_AREAS}>
            {({ cities, ward_cities, notes, coverage_definition }) => (
              <ZonesTab
                cities={[...cities, ...ward_cities]}
                notes={coverage_definition ? [...notes, coverage_definition] : notes}
                canRequest={meNow?.title === 'CITY_MANAGER'}
              />
            )}
          </DeskRead>
        </KeptWhileHidden>
        {tab.value === 'locations' && <LocationsTab />}
        {tab.value === 'cities' && (
          <>
            <FailedReadNotice of={overview} title={NO_AREAS} compact />
            <CitiesTab
              overview={overview.data?.cities ?? []}
              platform={level === 'PLATFORM'}
              allowedCountries={overview.data?.configuration_country_ids ?? []}
            />
          </>
        )}
      </ActionsHeld>
    </Screen>
  );
}
