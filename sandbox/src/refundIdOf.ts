/** The id of the refund that belongs to an order; it ends in the order's number. */
export const refundIdOf = (number: number | string): string =>
  `refund-${String(number).padStart(8, '0')}`;
