import { useQueryClient } from '@tanstack/react-query';
import {
  Button,
  formatDateTime,
  InlineAlert,
  LoadingSkeleton,
  Screen,
  SearchField,
  Stack,
  ThemedText,
  Toolbar,
} from '@vemora/ui';
import type { WorkScope } from '../../api/workforceProfile';
import { useForm } from '../../desk-kit/form/useForm';
import { Unfold } from '../../desk-kit/layout/Unfold';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useLast } from '../../desk-kit/read/useLast';
import { useRead } from '../../desk-kit/read/useRead';
import { searchedFor } from '../../desk-kit/typedValues';
import { orDash } from '../../desk-kit/words';
import { useWorkerModules, useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { refreshFamilies } from '../../desk-kit/write/refreshFamilies';
import { BusinessTotals } from './BusinessTotals';
import { DeliveryMap } from './DeliveryMap';
import { figureCards } from './figures';
import { NeedsAttention } from './NeedsAttention';
import { commandCenter, isSearchable } from './queries';
import { SearchResults } from './SearchResults';

function scopeLine(scope: WorkScope): string {
  switch (scope.level) {
    case 'PLATFORM':
      return 'All countries and cities';
    case 'COUNTRY':
      return `Country: ${orDash(scope.countryName || scope.countryId)}`;
    default:
      return `City: ${orDash(scope.cityName || scope.cityId)}`;
  }
}

/** The managers' view of the business: what needs attention first, and the way to whoever works it. */
export function CommandCenter() {
  const { params, change } = usePlace('CommandCenter');
  const { q: searched = '' } = params;
  // The field follows it, as when somebody goes back.
  const { values, set } = useForm({ text: searched }, { of: searched });
  const { text } = values;
  const profile = useLast(useWorkspaceAccess().me);
  const dispatches = useWorkerModules().has('DISPATCH');
  const read = useRead(commandCenter);
  const queries = useQueryClient();
  const q = searchedFor(text);
  const search = () => {
    // Whoever asks for the same again wants to know how it is now.
    if (q === searched) refreshFamilies(queries, ['ops-search']);
    change({ q: q || undefined });
  };

  return (
    <Screen
      title="Command Center"
      subtitle={profile?.scope ? scopeLine(profile.scope) : undefined}
      actions={
        read.data && (
          <ThemedText variant="caption" tone="muted">
            {`Updated ${formatDateTime(read.data.generated_at)}`}
          </ThemedText>
        )
      }
    >
      {profile?.reconciliationNote && (
        <InlineAlert tone="alert">{profile.reconciliationNote}</InlineAlert>
      )}
      <Toolbar
        actions={
          <Button variant="secondary" disabled={!isSearchable(q)} onPress={search}>
            Search
          </Button>
        }
      >
        <SearchField
          label="Order number, merchant or Delivery Partner"
          value={text}
          onChangeText={(typed) => {
            set({ text: typed });
            // The button waits for a text: without this the results would stay.
            if (!typed) change({ q: undefined });
          }}
          onSubmit={search}
        />
      </Toolbar>
      <SearchResults text={searched} />
      <DeskRead
        of={read}
        errorTitle="Couldn't load the Command Center"
        skeleton={<LoadingSkeleton shape="tiles" rows={6} label="Loading the Command Center" />}
      >
        {(snapshot) => (
          <Stack gap={5}>
            <Unfold words={{ show: 'Show business totals', hide: 'Hide business totals' }}>
              <BusinessTotals of={figureCards(snapshot)} />
            </Unfold>
            <NeedsAttention of={snapshot} />
            {dispatches && (
              <Unfold words={{ show: 'Show delivery map', hide: 'Hide delivery map' }}>
                <DeliveryMap />
              </Unfold>
            )}
          </Stack>
        )}
      </DeskRead>
    </Screen>
  );
}
