import { useEffect, useEffectEvent, useState } from 'react';
import type { LiveMapAnswer } from '../../api/deliveryNetwork';
import { useRouteParams } from '../../desk-kit/navigation';
import { entityInFocus } from './focus';
import type { MapEntity } from './shared/liveMapModel';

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
