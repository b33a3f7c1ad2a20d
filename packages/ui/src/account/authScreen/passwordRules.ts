export const PASSWORD_GUIDANCE =
  'Use at least 8 characters, with a mix of letters, numbers and symbols.';

const MIXED = [/\p{L}/u, /[0-9]/, /[^\p{L}0-9\s]/u];

/** What is wrong with a new password, or nothing. */
export function passwordProblem(password: string): string | undefined {
  if (password.length < 8) return 'Use at least 8 characters.';
  return MIXED.every((kind) => kind.test(password)) ? undefined : PASSWORD_GUIDANCE;
}
