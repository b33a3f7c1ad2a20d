// Kept before a test can put its own clock in place.
const later = setTimeout;
const delay = Number(process.env.SLOW_ANSWERS ?? 0);

/** With `SLOW_ANSWERS=60` every answer takes 60 ms, which finds tests that hurry ahead of it. */
export const inItsTime = <Answer>(answer: Promise<Answer>): Promise<Answer> =>
  delay ? answer.finally(() => new Promise((resolve) => later(resolve, delay))) : answer;
