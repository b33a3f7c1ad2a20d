// Kept before a test can put its own clock in place.
const later = setTimeout;
const delay = Number(process.env.SLOW_ANSWERS ?? 0);

const pause = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    later(resolve, milliseconds);
  });

/** What becomes of an answer that a test holds back: after so many looks nobody waits for it any more. */
const HELD_LOOKS = 20 + delay / 5;
const underWay = new Set<Promise<unknown>>();
let asked = 0;
let waitedOut = 0;

/** With `SLOW_ANSWERS=60` every answer takes 60 ms, which finds tests that hurry ahead of it. */
export function inItsTime<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const coming = delay ? answer.finally(() => pause(delay)) : answer;
  underWay.add(coming);
  asked += 1;
  const arrived = () => underWay.delete(coming);
  coming.then(arrived, arrived);
  return coming;
}

/** Waits until every answer that is under way has come; says whether anything was asked since it last did. */
export async function untilAnswered(): Promise<boolean> {
  let waitedFor: Promise<unknown>[] = [];
  let looks = 0;
  do {
    // The query cache hands its news over in a turn of its own.
    await pause(5);
    const awaited = [...underWay];
    looks = awaited.every((one) => waitedFor.includes(one)) ? looks + 1 : 0;
    waitedFor = awaited;
  } while (waitedFor.length && looks < HELD_LOOKS);
  for (const held of waitedFor) underWay.delete(held);
  const more = asked > waitedOut;
  waitedOut = asked;
  return more;
}
