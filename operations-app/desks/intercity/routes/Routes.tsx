import { Badge, Button, InlineAlert } from '@vemora/ui';
import {
  type IntercityRoute,
  setIntercityRouteStatus,
} from '../../../api/intercity/intercityRoutes';
import type { StillSo } from '../../../api/request';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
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
import { NewRoute } from './NewRoute';

const PAUSE = { status: 'PAUSED', label: 'Pause route' } as const;
const RESUME = { status: 'ACTIVE', label: 'Resume route' } as const;
const changeOf = ({ status }: IntercityRoute) => (status === 'ACTIVE' ? PAUSE : RESUME);

/** The directions in which parcels travel between cities. */
export function Routes() {
  const reason = useReason(3);
  const turn = useWrite<unknown, IntercityRoute, StillSo>({
    form: reason,
    restsOn: asSeen(
      intercityRoutes,
      ({ routes }, { routeId }) => routes.find((route) => route.routeId === routeId)?.status,
    ),
    of: (route) => ({ id: route.routeId, name: routeTitle(route) }),
    send: (route, { still }) =>
      setIntercityRouteStatus(
        route.routeId,
        { status: changeOf(route).status, reason: reason.trimmed },
        still,
      ),
    done: 'Route updated.',
    failed: 'The change was not saved.',
    refresh: ['intercity-routes'],
  });
  return (
    <DeskRead of={useRead(intercityRoutes)} compact errorTitle="Couldn't load routes">
      {({ canEditRoutes, routes }) => (
        <>
          {canEditRoutes ? (
            <>
              <NewRoute reason={reason} />
              {routes.length > 0 && !reason.enough && (
                <Note>To pause or resume a route, write the reason above first.</Note>
              )}
            </>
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
            {(route) => (
              <ListEntry>
                <RecordLine
                  title={routeTitle(route)}
                  mark={
                    <Badge tone={route.status === 'ACTIVE' ? 'healthy' : 'alert'}>
                      {sentenceCode(route.status)}
                    </Badge>
                  }
                  lines={[pudosLine(route), partnersLine(route)]}
                  actions={
                    canEditRoutes && (
                      <Button
                        variant="secondary"
                        size="sm"
                        disabled={turn.busy || !reason.enough}
                        onPress={() => turn.run(route)}
                      >
                        {changeOf(route).label}
                      </Button>
                    )
                  }
                />
                <Outcome of={turn} about={route.routeId} />
              </ListEntry>
            )}
          </RecordList>
        </>
      )}
    </DeskRead>
  );
}
