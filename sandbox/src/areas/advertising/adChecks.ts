import { refuse } from '../../refusal';

export const inShillings = (amount: number): string => `UGX ${amount.toLocaleString('en-UG')}`;

/** Ends the request where nobody said why. */
export const reasonOf = (text = ''): string =>
  text.trim() ? text : refuse(400, 'Say why: every change is recorded with its reason.');

/** Ends the request where a text is no number that could be paid. */
export const amountOf = (text = '', what = 'The amount'): number => {
  const amount = Number(text);
  return text.trim() && amount >= 0 ? amount : refuse(400, `${what} is not a number.`);
};
