/** Tells the accounts of two people of one name apart. The word joiner keeps the dots at the id. */
export const accountEnding = (customerId: string): string =>
  `Account …\u2060${customerId.slice(-8)}`;
