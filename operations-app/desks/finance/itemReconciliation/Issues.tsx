import { InlineAlert } from '@vemora/ui';
import { spacedCode } from '../../../desk-kit/words';

/** What the service found wrong with a part of the report. */
export const Issues = ({ of: codes }: { of: readonly string[] }) =>
  codes.length > 0 && <InlineAlert tone="warning">{codes.map(spacedCode).join(' · ')}</InlineAlert>;
