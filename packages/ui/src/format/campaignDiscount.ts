export type CampaignDiscount =
  | { kind: 'NO_REFERENCE' }
  | { kind: 'INVALID' }
  | { kind: 'NOT_A_DISCOUNT'; reference: number; price: number }
  | {
      kind: 'DISCOUNT';
      reference: number;
      price: number;
      savings: number;
      /** Rounded down, so that no campaign promises more than it gives. */
      percent: number;
    };

type Price = number | string | null | undefined;

/** Whole hundredths of a shilling; nothing where there is no price, NaN where it can't be read. */
function hundredthsOf(price: Price): number | undefined {
  if (price === null || price === undefined) return undefined;
  if (typeof price === 'number') {
    return Number.isFinite(price) ? hundredthsOf(price.toFixed(2)) : undefined;
  }
  const text = price.trim().replaceAll(',', '');
  if (text === '') return undefined;
  const digits = /^(\d+)(?:\.(\d{1,2}))?$/.exec(text);
  if (!digits) return Number.NaN;
  const [, whole, decimals = ''] = digits;
  const hundredths = Number(`${whole}${decimals.padEnd(2, '0')}`);
  return hundredths <= Number.MAX_SAFE_INTEGER ? hundredths : Number.NaN;
}

export function campaignDiscount(referencePrice: Price, campaignPrice: Price): CampaignDiscount {
  const reference = hundredthsOf(referencePrice);
  if (reference === undefined) return { kind: 'NO_REFERENCE' };
  const price = hundredthsOf(campaignPrice) ?? Number.NaN;
  if (!(reference > 0 && price > 0)) return { kind: 'INVALID' };

  const prices = { reference: reference / 100, price: price / 100 };
  if (price >= reference) return { kind: 'NOT_A_DISCOUNT', ...prices };
  const savings = reference - price;
  return {
    kind: 'DISCOUNT',
    ...prices,
    savings: savings / 100,
    // A hundredfold of the largest savings is more than a number holds exactly.
    percent: Number((BigInt(savings) * 100n) / BigInt(reference)),
  };
}
