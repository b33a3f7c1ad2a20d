/** The tile service's public tokens begin so; its secret ones must never reach an application. */
const PUBLIC_PREFIX = 'pk.';

let current = '';

/** The token without blanks around it, or nothing when it is not a public one. */
export function publicMapboxToken(text: string | null | undefined): string {
  const token = text?.trim() ?? '';
  return token.startsWith(PUBLIC_PREFIX) ? token : '';
}

/** Sets the token of every map. Maps don't notice a change, so set it before the first is shown. */
export function setMapboxPublicToken(text: string | null | undefined): void {
  current = publicMapboxToken(text);
}

export const currentMapboxToken = (): string => current;
