import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { isOnline, useNetworkStatus } from '../offline/networkMonitor';
import { ALL, layoutOf, matchingOf, offsetWithin, type Place, queryOf } from './browsing';
import { useBulkChange } from './bulk/useBulkChange';
import type { SellerCollectionProps } from './collectionRecords';

/** All that the collection's parts know and do. */
export function useSellerCollection({
  load,
  preview,
  apply,
  actions,
  initialStatus = ALL,
  contextKey,
  simpleWholesale,
  cacheScope = 'default',
  scope,
}: SellerCollectionProps) {
  const isSimple = simpleWholesale === true && contextKey === 'OFFERS';
  const { online } = useNetworkStatus();
  const [place, setPlace] = useState<Place>({
    search: '',
    status: initialStatus,
    sort: 'newest',
    offset: 0,
    showsAll: false,
  });
  const [view, setView] = useState<'grid' | 'list'>(isSimple ? 'list' : 'grid');
  /** In a simple collection, the seller asks for changing first. */
  const [isChoosing, setChoosing] = useState(false);

  const query = queryOf(place, scope);
  const read = useQuery({
    queryKey: ['seller-collection', contextKey, query, ...(isSimple ? [cacheScope] : [])],
    queryFn: () => load(query),
    retry: false,
    // The host may have a copy to answer with.
    networkMode: 'always',
    // A read that fails while nobody asked for it would take away a change under review.
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
    placeholderData: keepPreviousData,
  });
  // While another page comes, the last one only says what holds for all of them.
  const latest = read.data;
  const page = read.isPlaceholderData ? undefined : latest;

  const mayChange = !read.isError && latest?.canWrite === true && actions.length > 0;
  const isChanging = mayChange && (!isSimple || isChoosing);
  const offline = isSimple && !online;
  const bulk = useBulkChange({
    preview,
    apply,
    actions,
    isActive: isChanging,
    mayAsk: () => !isSimple || isOnline(),
    matching: matchingOf(place, scope),
    readAgain: read.refetch,
  });

  const total = page?.total;
  useEffect(() => {
    if (total === undefined) return;
    setPlace((now) => {
      const offset = offsetWithin(now.offset, total);
      return offset === now.offset ? now : { ...now, offset };
    });
  }, [total]);

  const { busy, selection } = bulk;
  const goTo = (change: Partial<Place>) => {
    if (busy) return;
    setPlace({ ...place, offset: 0, showsAll: false, ...change });
    bulk.drop();
  };

  return {
    contextKey,
    isSimple,
    offline,
    place,
    view,
    setView,
    read,
    page,
    total: latest?.total,
    label: latest?.label || 'All',
    layout: page && layoutOf(page, place, { contextKey, isSimple, isChoosing }),
    bulk,
    mayChange,
    isChanging,
    isChoosing,

    open: (node?: string) => goTo({ node }),
    search: (search: string) => {
      const leaves = isSimple || (contextKey === 'STORE' && search.trim() !== '');
      goTo({ search, ...(leaves && { node: undefined }) });
    },
    // Tabs also tell of the one that is open: then all stays, with the ticks.
    filter: (status: string) => {
      if (status !== place.status) goTo({ status, ...(isSimple && { node: undefined }) });
    },
    sort: (sort: Place['sort']) => setPlace({ ...place, sort, offset: 0 }),
    turnTo: (offset: number) => setPlace({ ...place, offset: Math.max(0, offset) }),

    /** Whether listings are being chosen, so that what is looked at should stay. */
    holdsView:
      busy || selection.isMatching || selection.ids.length > 0 || bulk.reviewed !== undefined,
    switchTiles: () => setPlace({ ...place, showsAll: !place.showsAll, offset: 0 }),

    switchChoosing: () => {
      goTo({});
      bulk.forgetChange();
      setChoosing(!isChoosing);
      setView('list');
    },
  };
}

export type Collection = ReturnType<typeof useSellerCollection>;
