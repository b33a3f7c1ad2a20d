import { usePlace } from '../../../desk-kit/place/usePlace';

/** Which list or part is open: the one that the address names, else the first; and how to open another. */
export function useChosenTab<Key extends string>(
  name: 'status' | 'section',
  tabs: readonly [{ key: Key }, ...{ key: Key }[]],
): [Key, (key: Key) => void] {
  const { params, change } = usePlace('Recruitment');
  const { key } = tabs.find((tab) => tab.key === params[name]) ?? tabs[0];
  return [key, (next) => change({ [name]: next })];
}
