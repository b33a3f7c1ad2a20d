import { useNavigation, useRoute } from '@react-navigation/native';
import { createContext, useContext, useEffect, useLayoutEffect } from 'react';
import { noteOpenRecord } from './openRecords';

interface Open {
  /** The open record, in a few words: "Order VM-1002". */
  record?: string;
  /** The open tab or section. */
  tab?: string;
}

/** What a screen's title is made of, besides its own name. */
export interface TitleOptions {
  title?: string;
  openRecord?: string;
  openTab?: string;
}

/** Around a further record that belongs to the open one: the screen isn't named after it. */
export const WithinRecord = createContext(false);

/** Names what is open on the screen in the browser's title and history: the record, or else the tab. */
export function usePageTitle({ record: open, tab }: Open): void {
  const isWithin = useContext(WithinRecord);
  const record = isWithin ? undefined : open;
  const { setOptions } = useNavigation();
  const { key } = useRoute();
  useLayoutEffect(() => (record ? noteOpenRecord(key, record) : undefined), [key, record]);
  useEffect(() => {
    if (!record) return;
    setOptions({ openRecord: record } satisfies TitleOptions as object);
    return () => setOptions({ openRecord: undefined } satisfies TitleOptions as object);
  }, [setOptions, record]);
  useEffect(() => {
    if (!tab) return;
    setOptions({ openTab: tab } satisfies TitleOptions as object);
    return () => setOptions({ openTab: undefined } satisfies TitleOptions as object);
  }, [setOptions, tab]);
}
