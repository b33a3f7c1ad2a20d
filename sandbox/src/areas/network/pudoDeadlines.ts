/*
 * Sorts the uncollected parcels of a city, or of all cities when none is named, into groups for a
 * deadline board. Each group has its own test, and they are independent: a case with a problem is
 * listed under exceptions as well as under the group of its state, and a case that meets no test
 * is not listed. The seeds are read afresh on each request, so changes to their state move them
 * between groups.
 */
import type {
  PudoCollectionCase,
  PudoCollectionGroup,
  PudoDeadlines,
} from '../../../../operations-app/api/network/uncollectedParcels';
import { DAY, timeAgo } from '../../ago';
import type { Area } from '../../area';
import type { PudoCollectionSeed } from '../../data/pudoCollections';

const GROUPS: Record<PudoCollectionGroup, (one: PudoCollectionSeed) => boolean> = {
  // A case without a deadline counts as seven days away, which keeps it out of this group. One
  // whose days are already negative stays in it as long as its state is AWAITING_COLLECTION.
  approachingDeadline: ({ state, daysLeft = 7 }) =>
    state === 'AWAITING_COLLECTION' && daysLeft <= 2,
  expired: ({ state }) => state === 'DEADLINE_PASSED',
  returnsAwaitingAssignment: ({ state }) => state === 'RETURN_ARRANGED',
  returnsInTransit: ({ state }) => state === 'RETURN_IN_PROGRESS',
  returnsCompleted: ({ state }) => state === 'SELLER_RECEIVED' || state === 'REFUNDED',
  exceptions: ({ problem }) => problem !== undefined,
};

/**
 * Days left are turned round because timeAgo counts backwards: 2 days left becomes -2 days ago, a
 * moment two days ahead. The first ten characters of it are the date.
 */
const caseOf = ({
  id,
  orderId,
  stationId,
  daysLeft,
  problem,
}: PudoCollectionSeed): PudoCollectionCase => ({
  case_id: id,
  order_id: orderId,
  station_id: stationId,
  deadline_local_date: daysLeft === undefined ? null : timeAgo(-daysLeft * DAY).slice(0, 10),
  last_error: problem ?? null,
});

/** Until when parcels wait for their customers, and where those are that nobody collected. */
export const pudoDeadlines: Area = (app, { pudoCollections, stations }) => {
  app.get('/operations/pudo-collections/deadlines', (c) => {
    const cityId = c.req.query('cityId');
    const here = pudoCollections.filter(
      ({ stationId }) => !cityId || stations.find(stationId).city === cityId,
    );
    return c.json<PudoDeadlines>(
      Object.fromEntries(
        Object.entries(GROUPS).map(([group, belongs]) => [group, here.filter(belongs).map(caseOf)]),
      ),
    );
  });
};
