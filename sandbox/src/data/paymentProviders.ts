/** How the finance desk calls the ways to pay; cash has no provider. */
export const PROVIDERS: Readonly<Record<string, string | undefined>> = {
  MTN_MOMO: 'MTN',
  AIRTEL_MONEY: 'AIRTEL',
  CARD: 'CARD',
};
