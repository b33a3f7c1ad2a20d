import { refuse } from './refusal';

/** A word that was sent, which has to be one of a few. */
export const oneOf = (allowed: readonly string[], word = ''): string =>
  allowed.includes(word) ? word : refuse(400, `Say one of ${allowed.join(', ')}.`);
