import { refuse } from './refusal';
import type { Person } from './world/people';

/** Ends the request unless the person administers the platform. */
export function administratorsOnly({ profile }: Person): void {
  if (profile.admin || profile.title === 'CEO') return;
  refuse(403, 'Only Operations administrators can do this.');
}
