/** Gives the work's result, or fails when it takes too long. The work itself is not stopped. */
export async function withDeadline<Result>(
  work: Promise<Result>,
  deadlineMs: number,
  failure: string,
): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeUp = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error(failure)), deadlineMs);
  });
  try {
    return await Promise.race([work, timeUp]);
  } finally {
    clearTimeout(timer);
  }
}
