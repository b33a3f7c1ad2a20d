import type { Session } from './world/world';

/** The answer that completes a sign-in. */
export const sessionAnswer = ({ token, personId, actorType, expiresAt }: Session) => ({
  token,
  actor: { id: personId, type: actorType },
  expiresAt: new Date(expiresAt).toISOString(),
});
