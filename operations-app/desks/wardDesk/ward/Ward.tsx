import { type TabItem, Tabs, ThemedText } from '@vemora/ui';
import type { WardDetail } from '../../../api/wardDesk/wardDesk';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { wardDetail } from '../queries';
import { wardTitle } from '../wardWords';
import { Applications } from './Applications';
import { Orders } from './Orders';
import { ParcelsWaiting } from './ParcelsWaiting';
import { Partners } from './Partners';
import { Problems } from './Problems';

interface Props {
  wardId: string;
  /** Leads back to the list; absent where there is none. */
  onBack?: () => void;
}

const tabsOf = ({ applications, parcelsWaiting, problems }: WardDetail): readonly TabItem[] => [
  { key: 'partners', label: 'Partners', icon: 'handshake' },
  { key: 'applications', label: `To visit (${applications.length})`, icon: 'clipboard' },
  { key: 'orders', label: 'Orders', icon: 'list' },
  { key: 'parcels', label: `Parcels waiting (${parcelsWaiting.length})`, icon: 'package-check' },
  { key: 'problems', label: `Problems (${problems.length})`, icon: 'flag' },
];

/** One ward: its partners, whom to visit there, and what goes on. */
export function Ward({ wardId, onBack }: Props) {
  const { params, change } = usePlace('WardDesk');
  const read = useRead(wardDetail(wardId));
  usePageTitle({ record: read.data && wardTitle(read.data.ward) });
  return (
    <>
      {onBack && <BackButton onPress={onBack}>All wards</BackButton>}
      <DeskRead of={read} compact errorTitle="Couldn't load this ward">
        {(ward) => {
          const tabs = tabsOf(ward);
          const tab = tabs.find(({ key }) => key === params.tab)?.key ?? 'partners';
          return (
            <>
              <ThemedText variant="heading">{wardTitle(ward.ward)}</ThemedText>
              <Tabs
                accessibilityLabel="Ward"
                tabs={tabs}
                active={tab}
                onChange={(next) => change({ tab: next })}
              />
              {tab === 'partners' && <Partners of={ward} />}
              {/* What somebody wrote on a visit outlives a look at the other tabs. */}
              <KeptWhileHidden shown={tab === 'applications'}>
                <Applications of={ward} wardId={wardId} />
              </KeptWhileHidden>
              {/* Never kept: a customer's contact shows only until the worker turns to something else. */}
              {tab === 'orders' && <Orders of={ward} />}
              {tab === 'parcels' && <ParcelsWaiting of={ward} />}
              {tab === 'problems' && <Problems of={ward} />}
            </>
          );
        }}
      </DeskRead>
    </>
  );
}
