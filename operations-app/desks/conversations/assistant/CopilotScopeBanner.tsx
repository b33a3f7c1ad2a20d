import { useQuery } from '@tanstack/react-query';
import { InlineAlert } from '@vemora/ui';
import { copilotScope } from '../queries';
import { scopeSummary } from './scopeSummary';

export function CopilotScopeBanner() {
  const scope = useQuery(copilotScope);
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
