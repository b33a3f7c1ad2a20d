import { ThemedText } from '@vemora/ui';
import type { AllocationPart } from '../../../api/finance/itemReconciliation';
import { Page } from './Page';
import { partLabel, recorded } from './reportWords';

interface Props {
  title?: string;
  of: readonly AllocationPart[];
  currency: string;
}

/** What an amount was allocated to, part by part. */
export const Parts = ({ title, of: parts, currency }: Props) => (
  <Page title={title} of={parts}>
    {(part) => (
      <ThemedText variant="bodySmall">
        {`${partLabel(part)} · ${recorded(part.amount, currency)}`}
      </ThemedText>
    )}
  </Page>
);
