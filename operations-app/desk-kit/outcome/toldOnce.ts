/** Who had less of it on the screen may not have read it. */
export const TIME_TO_READ_MS = 1_000;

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
  /** Its worker goes on, and it makes room. */
  givesWay: () => void;
  /** It is of no use any more. */
  end: () => void;
}

/**
 * @param mustBeRead For a refusal or a warning: its record looks as if nothing were wrong, so who went on too soon must
 * still be told.
 */
export function toldOnce(tellElsewhere: (isGone: boolean) => void, mustBeRead = false): ToldOnce {
  const places = new Set<object>();
  let shownAt = Number.POSITIVE_INFINITY;
  let isOver = false;
  let settledAt = Number.POSITIVE_INFINITY;
  const hadTimeSince = (moment: number) => performance.now() - moment > TIME_TO_READ_MS;
  const isRead = () => hadTimeSince(Math.max(shownAt, settledAt));
  return {
    isNew: () => !isRead(),
    isShown: () => {
      const place = {};
      places.add(place);
      shownAt = Math.min(shownAt, performance.now());
      return () => void places.delete(place);
    },
    elsewhereUnlessShown: (isThere = false) => {
      if (isOver || places.size) return;
      isOver = true;
      if (!isRead()) tellElsewhere(!isThere);
    },
    hasSettled: () => {
      settledAt = performance.now();
    },
    givesWay: () => {
      if (mustBeRead && !isOver && !hadTimeSince(shownAt)) tellElsewhere(true);
      isOver = true;
    },
    end: () => {
      isOver = true;
    },
  };
}
