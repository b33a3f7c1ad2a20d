/** Tells the accounts of two people of one name apart. */
export const accountEnding = (customerId: string): string => `Account …${customerId.slice(-8)}`;
