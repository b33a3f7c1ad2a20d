import { oneTabAtATime } from '../platform/otherTabs';

export type InTurn = <Result>(
  keys: readonly string[],
  work: () => Promise<Result>,
) => Promise<Result>;

/** Work on one key runs in the order in which it was asked for; other keys don't wait for it. */
export function keyTurns(): InTurn {
  const lastOf = new Map<string, Promise<unknown>>();
  return (keys, work) => {
    const earlier = keys.map((key) => lastOf.get(key));
    const turn = Promise.allSettled(earlier).then(work);
    const done = () => {
      for (const key of keys) if (lastOf.get(key) === turn) lastOf.delete(key);
    };
    for (const key of keys) lastOf.set(key, turn);
    turn.then(done, done);
    return turn;
  };
}

/** The same over all tabs of a browser: for records that are read, changed and written back. */
export function keyTurnsOfAllTabs() {
  const inTurn = keyTurns();
  return <Result>(key: string, work: () => Promise<Result>): Promise<Result> =>
    inTurn([key], () => oneTabAtATime(key, work));
}
