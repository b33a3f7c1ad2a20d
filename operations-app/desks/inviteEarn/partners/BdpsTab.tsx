import { useIsFocused } from '@react-navigation/native';
import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { useToldInList } from '../../../desk-kit/layout/useToldInList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { bdps } from '../queries';
import { BdpList, PAGE_SIZE } from './BdpList';
import { BdpReview } from './BdpReview';
import { BDP_STATES } from './bdpRules';

const CHECKING = <ThemedText tone="muted">Checking current partner records…</ThemedText>;

/** Business development partners by their state, and the decision on one of them. */
export function BdpsTab({ canDecide }: { canDecide: boolean }) {
  const focused = useIsFocused();
  const queue = useQueue(usePlace('InviteEarn'), { record: 'bdpId' });
  const { status: asked, q: search = '' } = queue.params;
  const status = knownChoice(BDP_STATES, asked) ?? 'PENDING_REVIEW';
  const [typed, setTyped] = useState(search);
  const saved = useToldInList(queue.selected, JSON.stringify([status, search]));
  const read = useRead({ ...bdps(status, search, queue.page - 1), enabled: focused });
  return (
    <KeepsRoom away={read.isFetching}>
      <Stack>
        {saved.isTold && <InlineAlert tone="success">Decision saved.</InlineAlert>}
        {/* Out of sight while it is read again, so that a decision is made on the latest record. */}
        <DeskRead of={read} skeleton={CHECKING} errorTitle="Could not load the partners.">
          {(found) => {
            const open = found.slice(0, PAGE_SIZE).find(({ bdpId }) => bdpId === queue.selected);
            return (
              <ListOrRecord
                opened={open && `${open.bdpId} ${open.version}`}
                list={
                  <BdpList
                    of={found}
                    status={status}
                    queue={queue}
                    typed={typed}
                    onType={setTyped}
                    onRefresh={() => read.refetch()}
                  />
                }
              >
                {open && (
                  <BdpReview
                    b={open}
                    canDecide={canDecide}
                    ready={focused && isSettled(read)}
                    onSaved={saved.tell}
                    onBack={queue.close}
                  />
                )}
              </ListOrRecord>
            );
          }}
        </DeskRead>
      </Stack>
    </KeepsRoom>
  );
}
