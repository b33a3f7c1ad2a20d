import { createMiddleware } from 'hono/factory';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

type GivenAnswer = {
  method: string;
  path: string;
  status: ContentfulStatusCode;
  /** A promise holds the answer back. */
  body: unknown;
  once: boolean;
};

/** Answers that a test has laid down; they come before the real ones. */
export class GivenAnswers {
  #answers: GivenAnswer[] = [];

  /** The latest answer given for a request wins. */
  give(answer: GivenAnswer) {
    this.#answers.unshift(answer);
  }

  /** A given path with a query wants exactly that query; one without takes any. */
  take(method: string, path: string, query: string): GivenAnswer | undefined {
    const found = this.#answers.find(
      (answer) =>
        answer.method === method && (answer.path === path || answer.path === path + query),
    );
    if (found?.once) this.#answers = this.#answers.filter((answer) => answer !== found);
    return found;
  }
}

export const givenFirst = (answers: GivenAnswers) =>
  createMiddleware(async (c, next) => {
    const given = answers.take(c.req.method, c.req.path, new URL(c.req.url).search);
    if (!given) return next();
    const body = await given.body;
    return body === undefined ? c.body('', given.status) : c.json(body as object, given.status);
  });
