import { useRoute } from '@react-navigation/native';
import { EmptyState, Screen } from '@vemora/ui';
import { useAppNavigation } from '../desk-kit/navigation';
import { navItemFor } from './navigation/navGroups';

/** Stands for a desk that this release doesn't have yet. */
export function NotBuiltYet() {
  const { linkTo } = useAppNavigation();
  const item = navItemFor(useRoute().name);
  return (
    <Screen title={item?.label ?? 'Operations'}>
      <EmptyState
        icon={item?.icon ?? 'info'}
        title="This desk isn't built yet"
        description="It will open here in a later release."
        action={{ label: 'Go to Home', ...linkTo('Home') }}
      />
    </Screen>
  );
}
