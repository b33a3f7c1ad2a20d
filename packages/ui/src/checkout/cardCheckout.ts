import { openFoundAddress } from '../platform/openFoundAddress';

/** The cards that customers can pay with. */
export const CARD_BRAND_LABEL = { VISA: 'Visa', MASTERCARD: 'Mastercard' } as const;

export type CardBrand = keyof typeof CARD_BRAND_LABEL;

export const CARD_PAY_HINT =
  'Pay on the secure card page. Never enter your card details in Vemora.';

export const isCardBrand = (code: unknown): code is CardBrand =>
  typeof code === 'string' && Object.hasOwn(CARD_BRAND_LABEL, code);

interface PaymentOptions {
  card_brands?: readonly { brand: string }[] | null;
}

/** The cards that an order can be paid with, out of those that the applications know. */
export const cardBrandsOf = (options?: PaymentOptions | null): CardBrand[] =>
  (options?.card_brands ?? []).map(({ brand }) => brand).filter(isCardBrand);

export const cardPaymentBody = (cardBrand: CardBrand) => ({ provider: 'CARD', cardBrand }) as const;

/** Where the payment provider has its card page. Without this setting no address counts as one. */
const checkoutDomain = (): string =>
  (process.env.EXPO_PUBLIC_CARD_CHECKOUT_DOMAIN ?? '').trim().toLowerCase();

/** The address as it may be opened, if it is the payment provider's. */
function checkoutAddress(address: string): string | undefined {
  const domain = checkoutDomain();
  try {
    const { protocol, username, password, hostname, href } = new URL(address);
    const isProvider = hostname === domain || hostname.endsWith(`.${domain}`);
    const isSafe = protocol === 'https:' && username === '' && password === '';
    return domain && isProvider && isSafe ? href : undefined;
  } catch {
    return undefined;
  }
}

/** Opens the payment provider's card page outside the application; gives whether that was done. */
export async function openCardCheckout(address?: string | null): Promise<boolean> {
  const page = address && checkoutAddress(address);
  if (!page) return false;
  return openFoundAddress(async () => page).then(
    () => true,
    () => false,
  );
}
