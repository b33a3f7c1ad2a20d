import { ASSISTANT_FAB_CLEARANCE, InlineAlert, PageScrollContext, TOKENS } from '@vemora/ui';
import { type ReactNode, useContext, useEffect, useLayoutEffect, useRef } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useInSight } from '../layout/inSight';
import { Lines } from '../layout/Lines';
import { latest, type WriteOutcome } from './outcome';
import { TIME_TO_READ_MS, type ToldOnce } from './toldOnce';

interface HasOutcome {
  outcome?: WriteOutcome;
  /** What it has sent. */
  form?: { changed: boolean };
}

interface Props {
  /** One write, or several that share a place: then the latest speaks. */
  of: HasOutcome | readonly HasOutcome[];
  /** The id of the record in whose row it stands, where rows share the write: it tells only of that one. */
  about?: string;
  /** A success goes once somebody types on in its form: "Saved." would speak of what is typed since. */
  untilTyped?: boolean;
  /** How a success looks. */
  tone?: 'info' | 'success';
  testID?: string;
}

/**
 * Says how a write ended, until that begins again or its desk calls `clear()`. In a `Row` that wraps, behind the
 * buttons, it has the rest of the line, or a line of its own.
 */
export function Outcome({ of, about, untilTyped = false, tone = 'info', testID }: Props) {
  const inSight = useInSight();
  const writes = [of].flat();
  const said = writes
    .map(({ outcome }) => outcome)
    .filter((one) => about === undefined || about === one?.about)
    .reduce(latest, undefined);
  const typedSince = writes.some(({ outcome, form }) => outcome === said && form?.changed);
  // Who types on needn't be told elsewhere either.
  const old = untilTyped && typedSince && said?.tone === 'info' ? said.told : undefined;
  useLayoutEffect(() => old?.end(), [old]);
  if (!inSight || old || !said?.text) return null;
  const [text, ...lines] = said.text.split('\n');
  return (
    <Words key={said.turn} told={said.told} isRefusal={said.error !== undefined}>
      <InlineAlert
        tone={said.tone === 'info' ? tone : said.tone}
        style={styles.alert}
        testID={testID}
      >
        {text}
      </InlineAlert>
      {lines.length > 0 && <Lines of={lines} variant="bodySmall" />}
    </Words>
  );
}

interface WordsProps {
  told: ToldOnce;
  isRefusal: boolean;
  children: ReactNode;
}

function Words({ told, isRefusal, children }: WordsProps) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  useLayoutEffect(() => {
    // Who comes back to it is elsewhere on the page by now.
    const isNew = told.isNew();
    const goes = told.isShown();
    const look = (isLater = false) =>
      place.current?.measureInWindow((_x, top, _width, height) => {
        const edge = Dimensions.get('window').height;
        // Who still has a part of it in sight needn't be told twice.
        const isAbove = (isLater ? top + height : top) < TOKENS.touchTarget;
        const isBelow = top > edge + (page ? -ASSISTANT_FAB_CLEARANCE : TOKENS.touchTarget);
        // While its part is read again, it has no height.
        if (height > 0 && (isAbove || isBelow)) {
          goes();
          told.elsewhereUnlessShown(true);
          // A page that scrolled would bring another button under the finger. A dialog covers what is told elsewhere.
        } else if (!page)
          (place.current as Partial<Element> | null)?.scrollIntoView?.({ block: 'nearest' });
      });
    if (isNew && page) page.keep(look);
    else if (isNew) look();
    // Who scrolls on at once hasn't read it.
    const isToRead = isRefusal && isNew && page;
    const scrolledOn = isToRead ? setTimeout(look, TIME_TO_READ_MS - 100, true) : undefined;
    return () => {
      clearTimeout(scrolledOn);
      goes();
    };
  }, [told, page, isRefusal]);
  // Another place may show it by then.
  useEffect(() => told.elsewhereUnlessShown, [told]);
  return (
    <View ref={place} collapsable={false} style={styles.words}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  words: { flexShrink: 1, maxWidth: '100%', gap: 4 },
  // One line is no higher than the buttons, which would move with it.
  alert: { paddingVertical: 10 },
});
