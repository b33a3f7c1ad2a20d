const SECRET = /token|secret|password|passcode|apikey|api_key|pincode|pin(?![a-z0-9_])/i;
const PERSONAL = /phone|email|msisdn|signature/i;

/** What a key may tell of a PIN without giving it away, by its last word. */
const ABOUT_A_PIN: ReadonlySet<string> = new Set(
  `at attempts confirmed count counts enabled expired expires failures left length limit needed
   required set state status tries used verified`.split(/\s+/),
);

const wordsOf = (key: string): string[] =>
  key
    .replace(/([a-z0-9])([A-Z])/g, '$1_$2')
    .toLowerCase()
    .split(/[^a-z0-9]+/);

/** Whether the values under a key open or confirm something for whoever has them. */
export function isSecretKey(key: string): boolean {
  if (SECRET.test(key)) return true;
  const words = wordsOf(key);
  return words.includes('pin') && !ABOUT_A_PIN.has(words.at(-1) ?? '');
}

/** Whether the values under a key have no place in a record that is shown in passing. */
export const isSensitiveKey = (key: string): boolean => PERSONAL.test(key) || isSecretKey(key);
