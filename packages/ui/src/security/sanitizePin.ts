/** The digits of a text in their order, as many as a PIN has. */
export const sanitizePin = (text: string, length = 4): string =>
  text.replace(/\D/g, '').slice(0, length);
