import { Badge, Button, InlineAlert } from '@vemora/ui';
import {
  type IntercityRoute,
  setIntercityRouteStatus,
} from '../../../api/intercity/intercityRoutes';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { intercityRoutes } from '../../../desk-kit/read/intercityRoutes';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { partnersLine, pudosLine, routeTitle } from '../intercityWords';
import { NewRoute } from './NewRoute';

const PAUSE = { status: 'PAUSED', label: 'Pause route', done: 'The route is paused.' } as const;
const RESUME = { status: 'ACTIVE', label: 'Resume route', done: 'The route runs again.' } as const;
const changeOf = ({ status }: IntercityRoute) => (status === 'ACTIVE' ? PAUSE : RESUME);

/** The directions in which parcels travel between cities. */
export function Routes() {
  const reason = useReason(3);
  const turn = useDecision({
    read: intercityRoutes,
    see: ({ routes }, { routeId }: IntercityRoute) =>
      routes.find((route) => route.routeId === routeId)?.status,
    of: ({ choice }) => ({ id: choice.routeId, name: routeTitle(choice) }),
    send: ({ choice }, { still }) =>
      setIntercityRouteStatus(
        choice.routeId,
        { status: changeOf(choice).status, reason: reason.trimmed },
        still,
      ),
    done: (_answer, { choice }) => changeOf(choice).done,
    failed: 'The change was not saved.',
    refresh: ['intercity-routes'],
  });
  return (
    <DeskRead of={useRead(intercityRoutes)} compact errorTitle="Couldn't load routes">
      {({ canEditRoutes, routes }) => (
        <>
          {canEditRoutes ? (
            <NewRoute />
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
                        disabled={turn.busy}
                        onPress={() => turn.open(route)}
                      >
                        {changeOf(route).label}
                      </Button>
                    )
                  }
                />
              </ListEntry>
            )}
          </RecordList>
          <DecisionDialog
            of={turn}
            words={(route) => ({
              title: `${changeOf(route).label}?`,
              about: routeTitle(route),
              confirmLabel: changeOf(route).label,
            })}
            reason={reason}
            reasonLabel="Reason (recorded)"
          />
        </>
      )}
    </DeskRead>
  );
}
