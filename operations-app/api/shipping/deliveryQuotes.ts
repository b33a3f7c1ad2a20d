import { get, put, type StillSo } from '../request';

/** How long a delivery's price holds at checkout. */
export interface QuoteSettings {
  /** Null for no time limit. */
  quoteLifetimeMinutes?: number | null;
  /** Nobody has set it, and the platform's own holds. */
  isDefault: boolean;
  /** The shortest and the longest that can be set. */
  bounds: [number, number];
  history: {
    effectiveFrom: string;
    quoteLifetimeMinutes?: number | null;
    reason: string;
    setBy: string;
  }[];
}

export const getQuoteSettings = () => get<QuoteSettings>('/operations/delivery-quote-settings');

export const saveQuoteLifetime = (
  quoteLifetimeMinutes: number | null,
  reason: string,
  still: StillSo,
) => put('/operations/delivery-quote-settings', { quoteLifetimeMinutes, reason }, still);
