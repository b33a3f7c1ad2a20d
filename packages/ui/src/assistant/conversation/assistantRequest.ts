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
}

const randomText = () => Math.random().toString(36).slice(2);

export const newAssistantRequest = (request: Omit<AssistantRequest, 'id'>): AssistantRequest => ({
  id: `ai-${Date.now()}-${randomText()}-${randomText()}`,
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
