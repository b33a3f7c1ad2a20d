import { Screen, Stack } from '@vemora/ui';
import type { WardDeskOverview } from '../../api/wardDesk/wardDesk';
import { RoleCard } from '../../desk-kit/cards/RoleCard';
import { ListOrRecord } from '../../desk-kit/layout/ListOrRecord';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { wardDesk } from './queries';
import { WardList } from './WardList';
import { Ward } from './ward/Ward';

const subtitleOf = ({ wardOnly }: WardDeskOverview) =>
  wardOnly
    ? 'Your wards: partners, orders, parcels waiting and problems'
    : 'Every ward in your area, with the gaps first';

/** The wards that a worker looks after, the smallest areas of a city. */
export function WardDesk() {
  const read = useRead(wardDesk);
  return (
    <Screen title="Ward desk" subtitle={read.data && subtitleOf(read.data)}>
      <DeskRead of={read} errorTitle="Couldn't load the Ward desk">
        {(overview) => (
          <>
            <RoleCard />
            <Wards overview={overview} />
          </>
        )}
      </DeskRead>
    </Screen>
  );
}

function Wards({ overview }: { overview: WardDeskOverview }) {
  const { params, change } = usePlace('WardDesk');
  const { wards } = overview;
  // Who has a single ward needs no list, and no way back to one.
  const only = wards.length === 1 ? wards[0] : undefined;
  if (only) return <Ward key={only.wardId} wardId={only.wardId} />;
  const open = wards.find(({ wardId }) => wardId === params.wardId);
  return (
    <ListOrRecord
      opened={open?.wardId}
      list={
        <Stack gap={5}>
          <WardList overview={overview} />
        </Stack>
      }
    >
      {open && (
        <Stack gap={5}>
          <Ward wardId={open.wardId} onBack={() => change({ wardId: undefined, tab: undefined })} />
        </Stack>
      )}
    </ListOrRecord>
  );
}
