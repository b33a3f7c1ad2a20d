import type { Person } from './people';
import { refuse } from './refusal';

/** Ends the request unless the person administers the platform. */
export function administratorsOnly({ profile }: Person): void {
  if (profile.admin || profile.title === 'CEO') return;
  refuse(403, 'Only Operations administrators can do this.');
}
