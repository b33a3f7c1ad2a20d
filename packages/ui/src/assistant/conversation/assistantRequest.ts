import type { DraftPhoto } from '../../chat/photos/chatPhoto';
import type { AssistantTurnRequest } from '../assistantThreadApi';

/** One message to the assistant, on its way or of unknown outcome. */
export interface AssistantRequest {
  /** Kept over every try. */
  id: string;
  text: string;
  photo?: DraftPhoto;
  conversationId?: string;
  newConversation: boolean;
  /** The newest message that the service had before; none in an empty conversation. */
  after?: string;
  /** When it went out last, in milliseconds. */
  askedAt: number;
}

const randomText = () => Math.random().toString(36).slice(2);

export const newAssistantRequest = (
  request: Omit<AssistantRequest, 'id' | 'askedAt'>,
): AssistantRequest => ({
  id: `ai-${Date.now()}-${randomText()}-${randomText()}`,
  askedAt: Date.now(),
  ...request,
});

/** The request as a service takes it; what doesn't apply is absent. */
export const turnOf = ({
  id,
  text,
  photo,
  conversationId,
  newConversation,
}: AssistantRequest): AssistantTurnRequest => ({
  text,
  clientRequestId: id,
  ...(conversationId && { conversationId }),
  ...(newConversation && { newConversation }),
  ...(photo && { image: { image_base64: photo.base64, media_type: photo.mediaType } }),
});
