import type { OperationsModule } from '../../operations-app/api/vocabulary';
import { refuse } from './refusal';
import type { Person } from './world/people';

/** Ends the request unless the person holds a module, as administrators do. */
export function moduleHoldersOnly({ profile }: Person, module: OperationsModule): void {
  if (profile.admin || profile.modules?.includes(module)) return;
  refuse(403, 'Your Operations access does not include this.');
}
