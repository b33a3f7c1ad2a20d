import type { Link } from '@vemora/ui';
import { useState } from 'react';
import type { Place } from '../place/usePlace';
import { type SearchOptions, type SearchText, useSearchText } from './useSearchText';

export interface Paging {
  /** Counted from 1. */
  page: number;
  /** @param isLeft The page went by itself: the open record stays, with what is typed in it. */
  goTo: (page: number, isLeft?: boolean) => void;
}

/** What every queue has besides its own filters. An address brings all of it as texts. */
interface QueueParams {
  page?: string;
  /** What is searched for. */
  q?: string;
}

/** A row that opens its record. */
export interface RowLink extends Link {
  /** The record is open. */
  selected: boolean;
}

export interface Queue<Params> extends Paging {
  /** The filters, as chosen or as an address names them; a desk reads them with a function of its own. */
  params: Params;
  /** Changes some of the filters, which leads to the first page and closes the open record. */
  filter: (changes: Partial<Params>) => void;
  /** For a `SearchField`; its settled term is `params.q`. */
  search: SearchText;
  /** The id of the open record. */
  selected?: string;
  select: (id: string) => void;
  /** Makes a `QueueRow` or a `ListRow` the one that opens this record: `<QueueRow {...queue.row(id)}>`. */
  row: (id: string) => RowLink;
  close: () => void;
}

interface Options<Params> extends SearchOptions {
  /** The parameter that names the open record. */
  record?: keyof Params & string;
}

const pageOf = (text: string | undefined): number =>
  text && /^[1-9]\d{0,5}$/.test(text) ? Number(text) : 1;

/**
 * A queue that the service cuts into pages: its filters, page, search and open record. They stand in a
 * place: the screen's address (`usePlace`), or for a panel inside a screen its own memory (`useOwnPlace`).
 */
export function useQueue<Params extends QueueParams>(
  { params, change, open, linkTo }: Place<Params>,
  { record, ...options }: Options<Params> = {},
): Queue<Params> {
  const some = (values: object) => values as Partial<Params>;
  const closed = record ? { [record]: undefined } : {};
  const filter = (changes: Partial<Params>) =>
    change({ ...some({ page: undefined, ...closed }), ...changes });
  // Typing has closed what was open; a record that is opened before the term follows stays.
  const ask = (q: string) => change(some({ page: undefined, q: q || undefined }));
  const search = useSearchText(params.q ?? '', ask, options);
  // An address may name the parameter and no record.
  const selected = (record && (params[record] as string | undefined)) || undefined;
  return {
    params,
    page: pageOf(params.page),
    goTo: (page, isLeft = false) =>
      change(some({ page: page > 1 ? String(page) : undefined, ...(!isLeft && closed) })),
    filter,
    search: {
      ...search,
      change: (text) => {
        // Who looks for others is done with the open one.
        if (record && params[record]) change(some(closed));
        search.change(text);
      },
    },
    selected,
    select: (id) => record && open(some({ [record]: id })),
    row: (id) => ({
      ...linkTo(some(record ? { [record]: id } : {})),
      selected: id === selected,
    }),
    close: () => change(some(closed)),
  };
}

/** A place that nothing outside its panel needs to know of. */
export function useOwnPlace<Params extends object>(start: Params): Place<Params> {
  const [params, setParams] = useState(start);
  const change = (changes: Partial<Params>) => setParams((now) => ({ ...now, ...changes }));
  return {
    params,
    change,
    open: change,
    linkTo: (changes) => ({ onPress: () => change(changes) }),
  };
}
