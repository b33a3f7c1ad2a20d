import type { AssistantProposal } from '@vemora/ui';
import type { AppNavigation } from '../../../desk-kit/navigation';
import { isRouteName } from '../../../desk-kit/routeNames';

/**
 * Opens the screen that the assistant proposes. What would change something is always refused: each
 * desk has its own checks before that. The thread shows why a proposal failed.
 */
export function carryOutProposal(
  { kind, screen, params }: AssistantProposal,
  { pushScreen }: Pick<AppNavigation, 'pushScreen'>,
): void {
  if (kind !== 'navigate') {
    throw new Error('Open the appropriate Operations workspace to review and confirm this action.');
  }
  if (!isRouteName(screen)) throw new Error(`This app has no screen "${screen}".`);
  pushScreen(screen, params);
}
