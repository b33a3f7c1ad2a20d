/** Something that a customer pays bit by bit. */
export interface InstalmentPurchase {
  id: string;
  status: string;
  /** Amounts are decimal texts. */
  total: string;
  paid: string;
  remaining: string;
  /** By when all is to be paid. */
  deadline?: string | null;
}

export interface InstalmentPage {
  purchases: InstalmentPurchase[];
  /** Leads to the next page; empty on the last. */
  next?: string | null;
}

/** Writes the digits as they came: what somebody owes isn't rounded. */
export function exactUgx(amount: string): string {
  const [whole = '', fraction = ''] = amount.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return `UGX ${grouped}${fraction === '' || fraction === '00' ? '' : `.${fraction}`}`;
}

/** A deadline ends with the day where the customer lives, wherever this is read. */
export function kampalaDay(time: string): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime())
    ? '—'
    : date.toLocaleDateString('en-UG', { timeZone: 'Africa/Kampala' });
}

export const purchaseLines = (purchase: InstalmentPurchase): string[] => [
  `Purchase ${purchase.id.slice(-8)} · ${purchase.status}`,
  `Total: ${exactUgx(purchase.total)}`,
  `Paid: ${exactUgx(purchase.paid)}`,
  `Left to pay: ${exactUgx(purchase.remaining)}`,
  ...(purchase.deadline ? [`Finish by ${kampalaDay(purchase.deadline)}`] : []),
];
