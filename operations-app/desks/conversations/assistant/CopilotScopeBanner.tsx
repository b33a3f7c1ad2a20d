import { useQuery } from '@tanstack/react-query';
import { InlineAlert } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { copilotScope } from '../queries';
import { scopeSummary } from './scopeSummary';

const REFUSALS = { 403: 'That information is outside your current Operations access.' };

export const CopilotScopeBanner = () => (
  <DeskRead
    of={useQuery(copilotScope)}
    compact
    skeletonRows={1}
    errorTitle="Couldn't load what Vemora AI may see for you."
    afterFailure="goes when refused"
    refusals={REFUSALS}
  >
    {(scope) => <InlineAlert testID="copilot-scope">{scopeSummary(scope)}</InlineAlert>}
  </DeskRead>
);
