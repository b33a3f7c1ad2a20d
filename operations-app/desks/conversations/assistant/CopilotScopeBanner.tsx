import { useQuery } from '@tanstack/react-query';
import { InlineAlert } from '@vemora/ui';
import { getCopilotScope } from '../../../api/assistant';
import { scopeSummary } from './scopeSummary';

export function CopilotScopeBanner() {
  const scope = useQuery({ queryKey: ['copilot-scope'], queryFn: getCopilotScope });
  if (scope.isError) {
    return (
      <InlineAlert tone="alert">
        That information is outside your current Operations access.
      </InlineAlert>
    );
  }
  return scope.data ? (
    <InlineAlert testID="copilot-scope">{scopeSummary(scope.data)}</InlineAlert>
  ) : null;
}
