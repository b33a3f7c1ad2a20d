import { Badge, Button, InlineAlert } from '@vemora/ui';
import { useState } from 'react';
import { setIntercityRouteStatus } from '../../../api/intercity/intercityRoutes';
import type { StillSo } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { intercityRoutes } from '../../../desk-kit/read/intercityRoutes';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { partnersLine, pudosLine, routeTitle } from '../intercityWords';
import { NewRoute, useRouteReason } from './NewRoute';

interface Turn {
  routeId: string;
  status: 'ACTIVE' | 'PAUSED';
}

/** The directions in which parcels travel between cities. */
export function Routes() {
  const read = useRead(intercityRoutes);
  const form = useRouteReason();
  /** The route that was changed last: how it went is said there, however far down it stands. */
  const [turned, setTurned] = useState<string>();
  const turn = useWrite<unknown, Turn, StillSo>({
    form,
    of: ({ routeId }) => {
      const route = read.data?.routes.find((one) => one.routeId === routeId);
      return { id: routeId, name: route && routeTitle(route) };
    },
    restsOn: asSeen(
      intercityRoutes,
      ({ routes }, { routeId }) => routes.find((route) => route.routeId === routeId)?.status,
    ),
    send: ({ routeId, status }, { still }) =>
      setIntercityRouteStatus(routeId, { status, reason: form.toSend('reason') }, still),
    done: 'Route updated.',
    failed: 'The change was not saved.',
    refresh: ['intercity-routes'],
    refreshAlways: true,
  });
  const turnTo = (routeId: string, status: 'ACTIVE' | 'PAUSED') => {
    setTurned(routeId);
    turn.run({ routeId, status });
  };
  return (
    <DeskRead of={read} compact errorTitle="Couldn't load routes">
      {({ canEditRoutes, routes }) => (
        <>
          {canEditRoutes ? (
            <NewRoute reason={form} />
          ) : (
            <InlineAlert>
              Routes are created and paused by a national Delivery or PUDO officer. You assign
              partners to them in Partners.
            </InlineAlert>
          )}
          <RecordList
            of={routes}
            rowKey="routeId"
            empty={{ icon: 'truck', title: 'No routes yet.' }}
          >
            {(route) => {
              const { routeId, status } = route;
              const isActive = status === 'ACTIVE';
              return (
                <ListEntry>
                  <RecordLine
                    title={routeTitle(route)}
                    mark={
                      <Badge tone={isActive ? 'healthy' : 'alert'}>{sentenceCode(status)}</Badge>
                    }
                    lines={[pudosLine(route), partnersLine(route)]}
                    actions={
                      canEditRoutes && (
                        <Button
                          variant="secondary"
                          size="sm"
                          disabled={turn.busy || !form.has('reason')}
                          onPress={() => turnTo(routeId, isActive ? 'PAUSED' : 'ACTIVE')}
                        >
                          {isActive ? 'Pause route' : 'Resume route'}
                        </Button>
                      )
                    }
                  />
                  {turned === routeId && <Outcome of={turn} />}
                </ListEntry>
              );
            }}
          </RecordList>
        </>
      )}
    </DeskRead>
  );
}
