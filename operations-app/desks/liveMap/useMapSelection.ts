import { useEffect, useEffectEvent, useState } from 'react';
import type { LiveMapAnswer } from '../../api/liveMap/liveMap';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { useRouteParams } from '../../desk-kit/navigation';
import type { MapEntity } from './shared/liveMapModel';

type Focus = Partial<NonNullable<AppStackParams['LiveMap']>>;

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
  const link = useRouteParams('LiveMap');
  const asks = Boolean(link.focusOrderId || link.focusAgentId);
  const [selected, select] = useState<MapEntity>();
  const [followed, setFollowed] = useState<object>();

  const found = answer && asks ? entityInFocus(link, answer) : undefined;
  const isNew = answer !== undefined && asks && followed !== link;
  const maybeElsewhere = isPart && !found;
  if (isNew && !maybeElsewhere) {
    setFollowed(link);
    if (found) select(found);
  }

  const lookEverywhere = useEffectEvent(readAll);
  const looks = isNew && maybeElsewhere;
  useEffect(() => {
    if (looks) lookEverywhere();
  }, [looks]);

  return {
    selected,
    select,
    orderIsMissing:
      followed === link &&
      Boolean(link.focusOrderId) &&
      answer !== undefined &&
      !maybeElsewhere &&
      !found,
  };
}
