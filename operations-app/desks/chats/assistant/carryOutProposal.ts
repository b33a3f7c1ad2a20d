import type { AssistantProposal } from '@vemora/ui';
import type { AppNavigation } from '../../../desk-kit/navigation';
import { orDash } from '../../../desk-kit/words';

/** Always refuses: whatever changes something has its own checks on its desk. */
export function runEndpointProposal(_proposal: AssistantProposal): never {
  throw new Error('Open the appropriate Operations workspace to review and confirm this action.');
}

/** Opens the screen that the assistant proposes. Where this fails, the conversation says why. */
export function carryOutProposal(
  proposal: AssistantProposal,
  { hasScreen, pushScreen }: AppNavigation,
): void {
  const { kind, screen, params } = proposal;
  if (kind !== 'navigate') runEndpointProposal(proposal);
  if (!hasScreen(screen)) throw new Error(`This app has no screen "${orDash(screen)}".`);
  pushScreen(screen, params);
}
