import { get, path, post } from '../request';

export interface WorkerChatEntry {
  threadId: string;
  with: { name: string };
  unread?: number;
  /** Absent while nobody has written. */
  lastMessage?: { mine: boolean; body?: string } | null;
}

export const listChats = () => get<WorkerChatEntry[]>('/operations/worker-chats');

export interface WorkerDirectoryEntry {
  operatorId: string;
  name: string;
  /** A job title's code. */
  title?: string | null;
  cityName?: string | null;
}

export const searchWorkers = (name: string) =>
  get<WorkerDirectoryEntry[]>(path`/operations/worker-chats/directory?q=${name}`);

export const startChat = (toOperatorId: string) =>
  post<{ threadId: string }>('/operations/worker-chats', { toOperatorId }, 'same again');

export interface WorkerChatMessage {
  messageId: string;
  mine: boolean;
  body: string;
  at: string;
}

export interface WorkerChatThread {
  with: { name: string; title?: string | null };
  /** Oldest first. */
  messages: WorkerChatMessage[];
}

export const getWorkerChat = (threadId: string) =>
  get<WorkerChatThread>(path`/operations/worker-chats/${threadId}`);

export const sendWorkerChat = (threadId: string, body: string, clientMessageId: string) =>
  post(path`/operations/worker-chats/${threadId}/messages`, { body, clientMessageId }, 'keyed');

export const markWorkerChatRead = (threadId: string) =>
  post(path`/operations/worker-chats/${threadId}/read`, {}, 'same again');
