import { BREAKPOINTS, PageScrollContext, TOKENS } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';

/**
 * For a record that opens below its list, or in its place: whoever was far down in there has its beginning before
 * them. Where they see that already, nothing moves.
 * @param openInRow For a row in which its record opens, whether it has. It stays where it was pressed, unless another
 * one has closed above and taken it out of sight.
 * @returns The reference of the view around the record.
 */
export function useOpenedInSight(openInRow?: boolean) {
  const page = useContext(PageScrollContext);
  const record = useRef<View>(null);
  useEffect(() => {
    if (openInRow === false) return;
    const look = () =>
      record.current?.measureInWindow((_x, top) => {
        const { width, height } = Dimensions.get('window');
        // The top bar of a narrow screen lies over what is further up.
        const highest = width < BREAKPOINTS.expanded ? TOKENS.touchTarget : 0;
        const isBefore = top >= highest && top < (openInRow ? height : height / 2);
        if (!isBefore) page?.show(record, true);
      });
    // Once the record is read, a browser may go back down to where the longer page was.
    if (openInRow) page?.keep(look);
    else look();
  }, [page, openInRow]);
  return record;
}
