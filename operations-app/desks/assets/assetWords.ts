import type { Amount } from '../../api/assets/assetDesk';
import { isMissing, lowerCode, orDash } from '../../desk-kit/words';

/** A code as people read it; one that is missing is no text. */
export const codeWords = (code: string | null | undefined): string => lowerCode(code ?? '');

const grouped = new Intl.NumberFormat('en-US');

/** An amount as these desks write it. Nobody's price is taken for nothing because it is missing. */
export const deskMoney = (amount: Amount | undefined): string => {
  const shillings = Number(amount);
  return isMissing(amount) || Number.isNaN(shillings)
    ? 'Amount unavailable'
    : `UGX ${grouped.format(shillings)}`;
};

/** Hundredths of a percent: 750 is "7.5%". */
export const bpsWords = (bps: number): string => `${orDash(bps / 100)}%`;

export const onOff = (on: boolean): string => (on ? 'on' : 'off');

const KAMPALA = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Africa/Kampala',
  dateStyle: 'short',
  timeStyle: 'medium',
});

/** A moment by the clocks of Uganda, such as "05/03/2026, 12:00:00". */
export function ugandaTime(at: string): string {
  const moment = Date.parse(at);
  return Number.isNaN(moment) ? 'Not recorded' : KAMPALA.format(moment);
}

export const figure = (value: unknown): string =>
  Number.isFinite(value) ? String(value) : 'Not available';

/** What the providers were asked about, of both marketplaces. */
export const reconciledWords = (
  checked: { paymentsChecked?: number; movesChecked?: number } | null,
): string =>
  `Checked ${figure(checked?.paymentsChecked)} payments and ${figure(checked?.movesChecked)} transfers across both marketplaces.`;
