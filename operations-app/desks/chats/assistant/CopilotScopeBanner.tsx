import { InlineAlert } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { copilotScope } from '../queries';
import { scopeSummary } from './scopeSummary';

const REFUSALS = { 403: 'That information is outside your current Operations access.' };

export function CopilotScopeBanner() {
  const scope = useRead(copilotScope);
  if (scope.isLoading) return null;
  return (
    <DeskRead
      of={scope}
      compact
      errorTitle="Couldn't load what Vemora AI may see for you."
      refusals={REFUSALS}
    >
      {(answer) => <InlineAlert testID="copilot-scope">{scopeSummary(answer)}</InlineAlert>}
    </DeskRead>
  );
}
