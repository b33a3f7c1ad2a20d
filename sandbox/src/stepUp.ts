import type { Context } from 'hono';
import type { Asking } from './area';
import { refuse } from './refusal';
import type { Person } from './world/people';

const SECRET_METHODS = ['APP_PIN', 'APP_PATTERN'];

export const hasSecret = (person: Person) => SECRET_METHODS.includes(person.lock.method);

/**
 * Lets a sensitive request through only if the person has just proved who they are. The action
 * completes the sentence "To …".
 */
export function demandStepUp(c: Context<Asking>, action: string) {
  if (c.var.session.confirmedUntil > Date.now()) return;
  const methods = hasSecret(c.var.person) ? [c.var.person.lock.method, 'CODE'] : ['CODE'];
  refuse(403, 'Confirm it is you first.', { name: 'StepUpRequiredError', action, methods });
}
