/** Something that a customer can decide about what they order. */
export interface CustomizationOption {
  key: string;
  label: string;
  /** "TEXT": free words. "MULTI": several choices. Anything else: one choice. */
  type: string;
  required?: boolean;
  values?: readonly string[] | null;
  /** What each of the values costs more, in shillings and in the same order. */
  prices?: readonly (number | null | undefined)[] | null;
  min_select?: number | null;
  max_select?: number | null;
  max_length?: number | null;
}

/** The answers by option key: a text, or a list for several choices. Empty text means none. */
export type CustomizationValue = Record<string, string | string[]>;

type Answer = CustomizationValue[string] | undefined;

export const isText = ({ type }: CustomizationOption): boolean => type === 'TEXT';
const isMulti = ({ type }: CustomizationOption): boolean => type === 'MULTI';

/** What was chosen of an option that has choices. */
export function choicesOf(answer: Answer): string[] {
  if (Array.isArray(answer)) return answer;
  return typeof answer === 'string' && answer !== '' ? [answer] : [];
}

/** How many may be chosen, as the option's heading says it. */
export function choiceHint(option: CustomizationOption): string {
  if (!isMulti(option)) return option.required ? 'required' : 'optional';
  const least = option.min_select ?? 0;
  const most = option.max_select ?? undefined;
  if (least > 0 && most) return least === most ? `choose ${least}` : `choose ${least}-${most}`;
  if (least > 0) return `choose at least ${least}`;
  return most === undefined ? 'optional' : `up to ${most}`;
}

/** What the answer becomes when a choice is pressed. */
export function pressed(option: CustomizationOption, answer: Answer, choice: string) {
  const chosen = choicesOf(answer);
  const isChosen = chosen.includes(choice);
  if (!isMulti(option)) return isChosen && !option.required ? '' : choice;
  if (isChosen) return chosen.filter((other) => other !== choice);
  return option.max_select === 1 ? [choice] : [...chosen, choice];
}

/** No further choice would be taken. */
export const isFull = (option: CustomizationOption, answer: Answer): boolean =>
  isMulti(option) &&
  typeof option.max_select === 'number' &&
  option.max_select !== 1 &&
  choicesOf(answer).length >= option.max_select;

export const priceOf = ({ values, prices }: CustomizationOption, choice: string) =>
  prices?.[values?.indexOf(choice) ?? -1] ?? 0;

/** What the choices add to the price, in shillings. */
export const customizationExtra = (
  options: readonly CustomizationOption[],
  value: CustomizationValue,
): number =>
  options
    .filter((option) => !isText(option))
    .flatMap((option) => choicesOf(value[option.key]).map((choice) => priceOf(option, choice)))
    .reduce((sum, price) => sum + price, 0);

function problemOf(option: CustomizationOption, answer: Answer): string | undefined {
  const { label, required, min_select: least, max_select: most } = option;
  if (isMulti(option)) {
    const count = Array.isArray(answer) ? answer.length : 0;
    if (count < (least ?? 0)) return `${label}: choose at least ${least}`;
    return count > (most ?? count) ? `${label}: choose at most ${most}` : undefined;
  }
  const isAnswered = typeof answer === 'string' && answer.trim() !== '';
  return required && !isAnswered ? `${label} is required` : undefined;
}

/** The first rule that the answers break, in the customer's words; null where they keep all. */
export function customizationProblem(
  options: readonly CustomizationOption[],
  value: CustomizationValue,
): string | null {
  for (const option of options) {
    const problem = problemOf(option, value[option.key]);
    if (problem) return problem;
  }
  return null;
}
