import {
  customerTheme,
  deliveryPartnersTheme,
  merchantsTheme,
  operationsTheme,
  pudoPartnersTheme,
} from '../src/theme/themes';

/** Every application's theme under its brand's name. */
export const BRANDS = [
  { label: 'Operations', theme: operationsTheme },
  { label: 'Merchants', theme: merchantsTheme },
  { label: 'Delivery Partners', theme: deliveryPartnersTheme },
  { label: 'Customers', theme: customerTheme },
  { label: 'PUDO Partners', theme: pudoPartnersTheme },
] as const;
