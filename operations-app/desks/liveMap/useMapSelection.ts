import { useEffect, useEffectEvent, useState } from 'react';
import type { LiveMapAnswer } from '../../api/liveMap/liveMap';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { usePlace } from '../../desk-kit/place/usePlace';
import type { MapEntity } from './shared/liveMapModel';

type Focus = Partial<NonNullable<AppStackParams['LiveMap']>>;

const WITHOUT_ORDER = ['RIDER', 'PUDO_TRANSFER', 'PUDO'] as const;

/** An address in which nothing is selected. */
export const NO_SELECTION = {
  kind: undefined,
  id: undefined,
  orderId: undefined,
  focusOrderId: undefined,
  focusAgentId: undefined,
};

/** What the worker has selected, as the address names it. */
function entityOf({ kind, id, orderId }: Focus): MapEntity | undefined {
  if (!id) return undefined;
  if (kind === 'DELIVERY') return orderId ? { kind, id, orderId } : undefined;
  const known = WITHOUT_ORDER.find((one) => one === kind);
  return known && { kind: known, id };
}

/** What an address asks for, where the map has it. An order comes before a delivery partner. */
function entityInFocus(
  { focusOrderId, focusAgentId }: Focus,
  { deliveries, agents }: LiveMapAnswer,
): MapEntity | undefined {
  if (focusOrderId) {
    const delivery = deliveries.find(({ order_id }) => order_id === focusOrderId);
    return (
      delivery && { kind: 'DELIVERY', id: delivery.fulfillment_group_id, orderId: focusOrderId }
    );
  }
  const partner = agents.find(({ agent_id }) => agent_id === focusAgentId);
  return partner && { kind: 'RIDER', id: partner.agent_id };
}

interface Options {
  answer: LiveMapAnswer | undefined;
  /** The answer has only what the map shows. */
  isPart: boolean;
  /** Asks for the whole answer. */
  readAll: () => void;
}

/**
 * What is selected on the map. A link that asks for an order or a delivery partner selects it once; after
 * that the selection is the worker's own, until the next link, even one to the same thing.
 */
export function useMapSelection({ answer, isPart, readAll }: Options) {
  // Every link brings parameters of its own.
  const { params: link, open, change } = usePlace('LiveMap');
  const { focusOrderId, focusAgentId } = link;
  const own = entityOf(link);
  const asks = !own && Boolean(focusOrderId || focusAgentId);
  const [followed, setFollowed] = useState<{ link: object; entity?: MapEntity }>();

  // It goes on being followed when the selection is closed, though it leaves the address.
  const [followedOrder, setFollowedOrder] = useState(focusOrderId);
  const orderNow = focusOrderId || focusAgentId ? focusOrderId : followedOrder;
  if (orderNow !== followedOrder) setFollowedOrder(orderNow);
  const isOnMap = answer?.deliveries.some(({ order_id }) => order_id === orderNow);

  const found = answer && entityInFocus(link, answer);
  const isNew = answer !== undefined && asks && followed?.link !== link;
  const maybeElsewhere = isPart && !found;
  if (isNew && !maybeElsewhere) setFollowed({ link, entity: found });

  const lookEverywhere = useEffectEvent(readAll);
  const looks = isNew && maybeElsewhere;
  useEffect(() => {
    if (looks) lookEverywhere();
  }, [looks]);

  return {
    selected: own ?? (asks ? followed?.entity : undefined),
    select: (entity: MapEntity) => open({ ...NO_SELECTION, ...entity }),
    close: () => change(NO_SELECTION),
    // A part of the map can't tell.
    orderIsMissing: Boolean(orderNow) && !isNew && !isPart && isOnMap === false,
  };
}
