/** Who had less of it on the screen may not have read it. */
const TIME_TO_READ_MS = 1_000;

/** Has something told once: in the places that show it, or elsewhere where there is none, or all of them go too soon. */
export interface ToldOnce {
  /** Nobody has had time to read it yet. */
  isNew: () => boolean;
  /** Called by a place that shows it, while it is drawn. Gives what to call when that goes. */
  isShown: () => () => void;
  /** To be called after a drawing in which places may have come or gone, or by one that is there out of sight. */
  elsewhereUnlessShown: (isThere?: boolean) => void;
  /** Whatever has changed with it is on the screen too, and has taken its places along where it does. */
  hasSettled: () => void;
  /** It is of no use any more. */
  end: () => void;
}

export function toldOnce(tellElsewhere: (isGone: boolean) => void): ToldOnce {
  const places = new Set<object>();
  let wasShown = false;
  let isOver = false;
  let settledAt = Number.POSITIVE_INFINITY;
  const isRead = () => wasShown && Date.now() - settledAt > TIME_TO_READ_MS;
  return {
    isNew: () => !isRead(),
    isShown: () => {
      const place = {};
      places.add(place);
      wasShown = true;
      return () => void places.delete(place);
    },
    elsewhereUnlessShown: (isThere = false) => {
      if (isOver || places.size) return;
      isOver = true;
      if (!isRead()) tellElsewhere(!isThere);
    },
    hasSettled: () => {
      settledAt = Date.now();
    },
    end: () => {
      isOver = true;
    },
  };
}
