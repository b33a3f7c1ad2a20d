/**
 * Names one request, so that the service knows a repeated one and does its work once.
 * @param length How many characters are left to chance.
 */
export const requestKey = (length = 8): string =>
  `${Date.now().toString(36)}-${Math.random()
    .toString(36)
    .slice(2, 2 + length)}`;
