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

/**
 * What a screen that is open already shows after a link to it.
 * @param link Nothing where only the screen is named, as in the menu: then it stays as it is.
 * @param isShown It is the one in front.
 */
export function linkInto(
  name: RouteName,
  open: Params = {},
  link?: Params,
  isShown = false,
): Params {
  if (link) return KEEPING[name]?.(open, link) ?? link;
  // Opened for one merchant or trade, it has no other way to all of its tools.
  const isNarrowed = name === 'MerchantAccounts' && (open.focus || open.merchantId);
  return isShown && isNarrowed ? {} : open;
}
