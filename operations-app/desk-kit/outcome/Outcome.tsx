import { ASSISTANT_FAB_CLEARANCE, InlineAlert, PageScrollContext, TOKENS } from '@vemora/ui';
import { type ReactNode, useContext, useEffect, useLayoutEffect, useRef } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useInSight } from '../layout/inSight';
import { latest, type WriteOutcome } from './outcome';
import type { ToldOnce } from './toldOnce';

interface HasOutcome {
  outcome?: WriteOutcome;
}

interface Props {
  /** One write, or several that share a place: then the latest speaks. */
  of: HasOutcome | readonly HasOutcome[];
  /** The id of the record in whose row it stands, where rows share the write: it tells only of that one. */
  about?: string;
  /** How a success looks. */
  tone?: 'info' | 'success';
  testID?: string;
}

/**
 * Says how a write ended, until that begins again or its desk calls `clear()`. In a `Row` that wraps, behind the
 * buttons, it has the rest of the line, or a line of its own.
 */
export function Outcome({ of, about, tone = 'info', testID }: Props) {
  const inSight = useInSight();
  const said = [of]
    .flat()
    .map(({ outcome }) => outcome)
    .reduce(latest, undefined);
  if (!inSight || !said?.text || (about !== undefined && about !== said.about)) return null;
  return (
    <Words key={said.turn} told={said.told}>
      <InlineAlert
        tone={said.tone === 'info' ? tone : said.tone}
        style={styles.alert}
        testID={testID}
      >
        {said.text}
      </InlineAlert>
    </Words>
  );
}

interface WordsProps {
  told: ToldOnce;
  children: ReactNode;
}

function Words({ told, children }: WordsProps) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  useLayoutEffect(() => {
    // Who comes back to it is elsewhere on the page by now.
    const isNew = told.isNew();
    const goes = told.isShown();
    const look = () =>
      place.current?.measureInWindow((_x, top, _width, height) => {
        const edge = Dimensions.get('window').height;
        const missing = top + height + ASSISTANT_FAB_CLEARANCE - edge;
        // A browser knows whatever scrolls around it, and what floats over the edge there.
        const element = place.current as Partial<Element> | null;
        // Far from the button nobody would see it, or know whose it is. While its part is read again, it has no height.
        if (height > 0 && (top < TOKENS.touchTarget || top > edge + TOKENS.touchTarget)) {
          goes();
          told.elsewhereUnlessShown();
        } else if (missing > 0 && element?.scrollIntoView) {
          element.scrollIntoView({ block: 'nearest' });
        } else if (missing > 0) page?.scrollBy(missing);
      });
    if (isNew && page) page.keep(look);
    else if (isNew) look();
    return goes;
  }, [told, page]);
  // Another place may show it by then.
  useEffect(() => told.elsewhereUnlessShown, [told]);
  return (
    <View ref={place} collapsable={false} style={styles.words}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  words: { flexShrink: 1, maxWidth: '100%' },
  // One line is no higher than the buttons, which would move with it.
  alert: { paddingVertical: 10 },
});
