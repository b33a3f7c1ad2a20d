import { InlineAlert } from '../../components/InlineAlert';
import type { Outcome } from './useChange';

export const OutcomeAlert = ({ outcome }: { outcome: Outcome | undefined }) =>
  outcome && <InlineAlert tone={outcome.tone}>{outcome.text}</InlineAlert>;
