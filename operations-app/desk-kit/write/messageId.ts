/** A chat message's own id, by which the service knows one that is sent again: the `newKey` of its write. */
export const messageId = (): string => {
  const random = () => Math.floor(Math.random() * 36).toString(36);
  return `${Date.now()}-${Array.from({ length: 6 }, random).join('')}`;
};
