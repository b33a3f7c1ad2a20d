import { randomUUID } from 'node:crypto';

const ANSWERS_AFTER_MS = 4000;

export type ChatMessage<More = unknown> = {
  id: string;
  from: string;
  body: string;
  at: number;
} & More;

/** What people say to each other. They take a moment to answer. */
export class Chat<More = unknown> {
  /** Some lie in the future: nobody has written them yet. */
  #messages: ChatMessage<More>[] = [];
  #readAt = new Map<string, number>();
  #answers: string[];

  constructor(answers: readonly string[] = []) {
    this.#answers = [...answers];
  }

  get messages() {
    return this.#messages.filter(({ at }) => at <= Date.now());
  }

  /** @param id Of a message that may be sent more than once, and is said only once. */
  say(
    from: string,
    body: string,
    more: More,
    { id = randomUUID() as string, at = Date.now() } = {},
  ) {
    if (this.#messages.some((message) => message.id === id)) return false;
    this.#messages.push({ id, from, body, at, ...more });
    this.#messages.sort((one, other) => one.at - other.at);
    return true;
  }

  /** Lets the other side say its next answer, if it has one left. */
  answer(from: string, more: More) {
    const answer = this.#answers.shift();
    if (answer) this.say(from, answer, more, { at: Date.now() + ANSWERS_AFTER_MS });
  }

  read(reader: string) {
    this.#readAt.set(reader, Date.now());
  }

  unreadBy(reader: string): number {
    const readAt = this.#readAt.get(reader) ?? 0;
    return this.messages.filter(({ from, at }) => from !== reader && at > readAt).length;
  }
}
