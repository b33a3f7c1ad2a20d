import { formatUgx, type SelectOption } from '@vemora/ui';
import { day, type Kind } from '../../desk-kit/form/kinds';
import { codeLabels, isMissing, sentenceCodeFirstKept } from '../../desk-kit/words';

const asItIs = (code: string) => code;

const ROLE_LABEL = { COUNTRY_CEO: 'Country CEO', FINANCE: 'Finance' };

const METHOD_LABEL = {
  MANUAL_BANK_TRANSFER: 'Manual bank transfer',
  PAYTOTA_BANK_PAYOUT: 'Automated Paytota bank payout',
};

export const roleLabel = codeLabels(ROLE_LABEL, asItIs);
export const methodLabel = codeLabels(METHOD_LABEL, asItIs);

export const EVIDENCE_KINDS = [
  'BANK_CONFIRMATION',
  'BANK_STATEMENT',
  'PAYTOTA_CONFIRMATION',
  'FAILURE_EVIDENCE',
  'RECONCILIATION',
  'OTHER',
];

export const DISCREPANCY_KINDS = [
  'AMOUNT',
  'FEE',
  'DUPLICATE_ENTRY',
  'UNMATCHED_ENTRY',
  'UNMATCHED_TRANSFER',
  'OUTCOME',
  'OVER_WITHDRAWAL',
  'OTHER',
];

/** Codes as the options of a choice. */
export const codeOptions = (
  codes: readonly string[],
  label: (code: string) => string = sentenceCodeFirstKept,
): SelectOption[] => codes.map((value) => ({ value, label: label(value) }));

/** A starting choice, as long as the service offers it. */
export const offered = (codes: readonly string[], code: string): string | undefined =>
  codes.includes(code) ? code : undefined;

/** An amount in its currency, from the decimal text of an answer. */
export function formatAmount(amount: string | number | null | undefined, currency: string): string {
  if (isMissing(amount)) return '—';
  return currency === 'UGX' ? formatUgx(amount) : `${Number(amount).toLocaleString()} ${currency}`;
}

export const AMOUNT_PATTERN = /^\d{1,12}(\.\d{1,2})?$/;

/** An amount that moves money: it goes out as the text that was typed. */
export const moneyText: Kind<string> = {
  read: (text) => (AMOUNT_PATTERN.test(text) ? text : undefined),
  says: 'Enter an amount with at most two decimals, without commas.',
  keyboard: 'decimal-pad',
};

/** A day, sent as its midnight in UTC. */
export const midnight: Kind<string> = {
  ...day,
  read: (text) => day.read(text) && `${text}T00:00:00Z`,
};
