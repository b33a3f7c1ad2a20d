/** Who had less of it on the screen may not have read it. */
const TIME_TO_READ_MS = 1_000;

/** Has something told once: in the places that show it, or elsewhere where there is none, or all of them go too soon. */
export function toldOnce(tellElsewhere: () => void) {
  const places = new Set<object>();
  let wasShown = false;
  let isOver = false;
  let settledAt = Number.POSITIVE_INFINITY;
  // One that is only drawn again comes back at once.
  const elsewhereUnlessShown = async () => {
    await undefined;
    if (isOver || places.size) return;
    isOver = true;
    const isRead = wasShown && Date.now() - settledAt > TIME_TO_READ_MS;
    if (!isRead) tellElsewhere();
  };
  return {
    /** Called by a place that shows it. Gives what to call when that goes. */
    isShown: () => {
      const place = {};
      places.add(place);
      wasShown = true;
      return () => {
        places.delete(place);
        elsewhereUnlessShown();
      };
    },
    /** To be called once the places had their turn. */
    elsewhereUnlessShown,
    /** Whatever has changed with it is on the screen too, and has taken its places along where it does. */
    hasSettled: () => {
      settledAt = Date.now();
    },
    /** It is of no use any more. */
    end: () => {
      isOver = true;
    },
  };
}
