import { Screen } from '@vemora/ui';
import { ProductImpact } from './diagnostics/ProductImpact';
import { RatesAndSizes } from './diagnostics/RatesAndSizes';

/** What applies to a category, and whom a change of a product would reach. */
export const CatalogueDiagnostics = () => (
  <Screen
    title="Rates, sizes & impact"
    subtitle="Read-only checks of the live catalogue configuration"
    width="reading"
  >
    <RatesAndSizes />
    <ProductImpact />
  </Screen>
);
