import type { RouteName } from '../appStackParams';

type Params = Readonly<Record<string, unknown>>;

/** A link to a tab promises all that stands there: neither an old search nor an old page may hide it. */
const WHOLE_LIST = { q: undefined, page: undefined };

/** What the link says, and the rest as it is. */
const changed = (open: Params, link: Params): Params => ({
  ...open,
  ...(link.tab ? WHOLE_LIST : {}),
  ...Object.fromEntries(Object.entries(link).filter(([, value]) => value)),
});

/** Desks in which a link changes only what it speaks of; in the others it leads to a fresh start. */
const KEEPING: Partial<Record<RouteName, (open: Params, link: Params) => Params>> = {
  // A tab is one of all orders; a record shows beside the queue as it is.
  OrderDesk: (open, { tab, orderId, view }) => {
    if (tab) return { ...open, ...WHOLE_LIST, view: undefined, tab, orderId };
    return orderId ? { ...open, orderId } : { view };
  },
  // An order's complaint shows beside the queue as it is; a single case stands alone.
  Disputes: (open, link) =>
    link.orderId ? { ...open, disputeId: undefined, orderId: link.orderId } : link,
  // The map goes on showing the same delivery partners.
  LiveMap: ({ partners }, link) => ({ partners, ...link }),
  Dispatch: changed,
  FulfilmentDesk: changed,
  Geography: changed,
};

/** Opened with one of these, a screen shows that alone: nothing on it leads to the whole desk. */
const ALONE: Partial<Record<RouteName, readonly string[]>> = {
  SupportQueue: ['assistanceId'],
  Disputes: ['disputeId'],
  MarketplaceTrust: ['foodOrderId'],
  MerchantAccounts: ['focus', 'merchantId'],
};

export const hidesDesk = (name: RouteName, open: Params = {}): boolean =>
  Boolean(ALONE[name]?.some((parameter) => open[parameter]));

/**
 * What a screen that is open already shows after a link to it.
 * @param link Nothing where only the screen is named, as in the menu: then it stays as it is.
 */
export const linkInto = (name: RouteName, open: Params = {}, link?: Params): Params =>
  link ? (KEEPING[name]?.(open, link) ?? link) : open;
