/**
 * Sends a request of the host application and gives the answer's object.
 * @param path Begins with "/"; its values are already encoded.
 */
export type ServiceRequest = (
  path: string,
  options?: { method: 'POST' | 'DELETE'; body?: object },
) => Promise<unknown>;
