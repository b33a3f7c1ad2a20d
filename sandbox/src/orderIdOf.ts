/** The id of an order ends in its number, as the console names records by the ends of their ids. */
export const orderIdOf = (number: number | string): string =>
  `order-${String(number).padStart(8, '0')}`;
