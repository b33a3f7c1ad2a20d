import { useQuery } from '@tanstack/react-query';
import { formatTime, InlineAlert, LoadingSkeleton, Screen } from '@vemora/ui';
import { useState } from 'react';
import { QueueBesideWork } from '../../desk-kit/layout/QueueBesideWork';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../desk-kit/read/useLast';
import { joined } from '../../desk-kit/words';
import { MapFilters } from './MapFilters';
import { useMapBox } from './mapBox';
import { positionOf } from './onMap';
import { PlaceLists } from './PlaceLists';
import { PARTNER_FILTERS, partnersPassing } from './partners';
import { SelectionPanel } from './SelectionPanel';
import { ALL_LAYERS, buildLiveMapModel } from './shared/buildLiveMapModel';
import { LiveMapCanvas } from './shared/LiveMapCanvas';
import { LIVE_MAP_REFRESH_MS, liveMap } from './shared/liveMapRead';
import { useMapSelection } from './useMapSelection';
import { WorkLists } from './WorkLists';

const LIST_AND_PANEL_WIDTH = 856;

/** Where delivery work stands right now. */
export function LiveMap() {
  const [layers, setLayers] = useState(ALL_LAYERS);
  const { params, change } = usePlace('LiveMap');
  const { key: filter } =
    PARTNER_FILTERS.find(({ key }) => key === params.partners) ?? PARTNER_FILTERS[0];
  const { box, onlyShown, setOnlyShown, setShown } = useMapBox();
  const read = useQuery(liveMap(box));
  // The map and what is selected on it stay while another part of it is read.
  const answer = useLast(read.data);
  const isPart = box !== null;
  const { selected, select, close, orderIsMissing } = useMapSelection({
    answer: read.data,
    isPart,
    readAll: () => setOnlyShown(false),
  });
  const partners = partnersPassing(answer?.agents ?? [], filter);

  return (
    <Screen
      width="full"
      title="Live map"
      subtitle={`${joined(
        `Select a marker or a list row to inspect it. Refreshes every ${LIVE_MAP_REFRESH_MS / 1000}s`,
        read.dataUpdatedAt > 0 && `updated ${formatTime(read.dataUpdatedAt)}`,
      )}.`}
    >
      <FailedReadNotice of={read} compact title="Could not load the live map." />
      {answer ? (
        <>
          <MapFilters
            layers={layers}
            onLayers={setLayers}
            onlyShown={onlyShown}
            onOnlyShown={setOnlyShown}
            partners={answer.agents}
            filter={filter}
            onFilter={(next) => change({ partners: next })}
          />
          {orderIsMissing && (
            <InlineAlert>That order has no delivery in progress on the map right now.</InlineAlert>
          )}
          <LiveMapCanvas
            model={buildLiveMapModel({ ...answer, agents: partners }, layers, selected)}
            onSelect={select}
            focus={selected && positionOf(selected, answer)}
            onViewportChange={setShown}
            height={360}
          />
          <QueueBesideWork
            minWidth={LIST_AND_PANEL_WIDTH}
            selected={selected && `${selected.kind} ${selected.id}`}
            back={{ label: 'Back to the lists', onPress: close }}
            queue={
              read.data ? (
                <WorkLists of={answer} partners={partners} selected={selected} onSelect={select} />
              ) : (
                read.isFetching && <LoadingSkeleton label="Loading the live map" />
              )
            }
            work={
              <>
                {selected && (
                  <SelectionPanel
                    key={`${selected.kind} ${selected.id}`}
                    entity={selected}
                    of={answer}
                    read={liveMap(box)}
                    isPart={isPart}
                    onClose={close}
                  />
                )}
                {read.data && <PlaceLists of={answer} />}
              </>
            }
          />
        </>
      ) : (
        read.isFetching && <LoadingSkeleton label="Loading the live map" />
      )}
    </Screen>
  );
}
