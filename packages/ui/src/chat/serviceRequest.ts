/**
 * Sends a request of the host application and gives the answer's object.
 * @param path Begins with "/"; its values are already encoded.
 */
export type ServiceRequest = (
  path: string,
  options?: { method: 'POST' | 'DELETE'; body?: object },
) => Promise<unknown>;

/** Reads a record. An answer without a body says no more than an unreadable one. */
export async function readRecord<Answer>(request: ServiceRequest, path: string): Promise<Answer> {
  const answer = await request(path);
  if (!answer) throw new Error('Could not read the answer. Try again.');
  return answer as Answer;
}
