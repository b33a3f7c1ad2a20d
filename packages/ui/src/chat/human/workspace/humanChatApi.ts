import { encodeUriValue, pathSegment } from '../../../account/pathSegment';
import { readRecord, type ServiceRequest } from '../../serviceRequest';
import type { ChatApi, ChatNode, InboxQuery } from '../chatApi';

/** Customers have no desk of their own to write to. */
const CUSTOMER_PREFIX = '/consumer';

/**
 * The service's own chats, as the applications of customers and partners reach them.
 * @param prefix What the application's paths begin with.
 * @param node The node of the partner network for which the application acts at the moment.
 */
export function makeHumanChatApi(
  request: ServiceRequest,
  prefix: string,
  node?: () => ChatNode | null | undefined,
): ChatApi {
  const base = `${prefix}/chat`;
  const threadPath = (threadId: string) => `${base}/threads/${pathSegment(threadId)}`;
  const currentNode = () => node?.() ?? undefined;
  // Each host knows what its service answers; the members only name it.
  const get = <Answer>(path: string) => readRecord<Answer>(request, path);
  const post = async <Answer>(path: string, body?: object) =>
    (await request(path, { method: 'POST', ...(body && { body }) })) as Answer;

  const inboxQuery = ({ q, kind }: InboxQuery) => {
    const acting = currentNode();
    return [
      acting && `node=${encodeUriValue(`${acting.type}:${acting.id}`)}`,
      q && `q=${encodeUriValue(q)}`,
      kind && `kind=${encodeUriValue(kind)}`,
    ]
      .filter(Boolean)
      .join('&');
  };

  return {
    inbox: async (query) => get(`${base}/inbox?${inboxQuery(query)}`),
    thread: async (id, options) => {
      const page = options?.before ? `?before=${encodeUriValue(options.before)}` : '';
      return get(threadPath(id) + page);
    },
    send: async (id, body, clientMessageId, photos) =>
      post(`${threadPath(id)}/messages`, {
        body,
        client_message_id: clientMessageId,
        ...(photos?.length && { photos }),
      }),
    refreshPhoto: async (id, photoId) =>
      post(`${threadPath(id)}/photos/${pathSegment(photoId)}/refresh`),
    reportPhoto: async (id, photoId, reason) =>
      post(`${threadPath(id)}/photos/${pathSegment(photoId)}/report`, { reason }),
    read: async (id, through) => post(`${threadPath(id)}/read`, through ? { through } : undefined),
    remove: async (id) => post(`${threadPath(id)}/delete`),
    startSupport: async (subject, clientRequestId) =>
      post(`${base}/support`, { subject, clientRequestId, ...withNode(currentNode()) }),
    ...(prefix !== CUSTOMER_PREFIX && {
      openDesk: async (to: string) => post(`${base}/desk`, { to, ...withNode(currentNode()) }),
    }),
    open: async (options) =>
      post(`${base}/open`, { ...options, ...withNode(options.node ?? currentNode()) }),
  };
}

const withNode = (node: ChatNode | undefined) => node && { node };
