import { PageScrollContext } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';

/**
 * For a record that opens below its list, or in its place: whoever was far down in there has its beginning before
 * them. Where they see that already, nothing moves.
 * @returns The reference of the view around the record.
 */
export function useOpenedInSight() {
  const page = useContext(PageScrollContext);
  const record = useRef<View>(null);
  useEffect(() => {
    record.current?.measureInWindow((_x, top) => {
      const isBefore = top >= 0 && top < Dimensions.get('window').height / 2;
      if (!isBefore) page?.show(record, true);
    });
  }, [page]);
  return record;
}
