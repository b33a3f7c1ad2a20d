import { Card, Section, ThemedText } from '@vemora/ui';
import type { FixedRate } from '../../api/categories/categoryRates';
import { Lines } from '../../desk-kit/layout/Lines';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { fixedRates } from './queries';

const ABOUT =
  'Owner-set rates. They are not changed on this screen and no category, commission band or merchant arrangement can override them.';

const rateWords = ({ label, percent, basis, editable }: FixedRate) =>
  `${label}: ${percent}% of ${basis.toLowerCase()} · ${editable ? 'editable on the Asset desk' : 'fixed'}`;

/** The rates that the owner has set, which nobody changes here. */
export const FixedRates = () => (
  <Card>
    <Section title="Fixed platform policy" description={ABOUT}>
      <DeskRead of={useRead(fixedRates)} compact errorTitle="Couldn't load the fixed rates">
        {(rates) => <Lines of={rates.map(rateWords)} none="No fixed rates." />}
      </DeskRead>
      <ThemedText variant="bodySmall" tone="muted">
        The 4% payment-processing cost is a platform expense recorded separately. It never reduces a
        commission rate.
      </ThemedText>
    </Section>
  </Card>
);
