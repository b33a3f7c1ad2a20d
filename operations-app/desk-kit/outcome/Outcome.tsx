import { InlineAlert } from '@vemora/ui';
import { useEffect, useRef, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { type Look, latest, type OutcomePlaces, type WriteOutcome } from './outcome';

interface HasOutcome {
  outcome?: WriteOutcome;
  places?: OutcomePlaces;
}

interface Props {
  /** One write, or several that share a line: then the latest speaks. */
  of: HasOutcome | readonly HasOutcome[];
  /** How a success looks. */
  tone?: 'info' | 'success';
  /** It has a line of its own there, whatever that moves. */
  inDialog?: boolean;
  testID?: string;
}

/** With more than one line beside a button, the words would push away what stands below. */
const fits = (words: string, width: number) => words.length * LETTER <= width - AROUND;
const LETTER = 7.5;
const AROUND = 60;

/**
 * Says how a write ended, at the end of the `Row` that has its button. Where that has no room, is out of sight or has
 * gone, the line over the lower edge says it instead.
 */
export function Outcome({ of, tone = 'info', inDialog = false, testID }: Props) {
  const place = useRef<View>(null);
  const [look] = useState(
    (): Look => (words, tell) => {
      if (inDialog || !place.current) return tell(inDialog);
      place.current.measureInWindow((_x, top, width) =>
        tell(fits(words, width) && top >= 0 && top < Dimensions.get('window').height),
      );
    },
  );
  const writes = [of].flat();
  useEffect(() => {
    const leave = writes.map(({ places }) => places?.add(look));
    return () => {
      for (const one of leave) one?.();
    };
  });
  const said = writes.map(({ outcome }) => outcome).reduce(latest, undefined);
  const words = said?.isHere && said.text && (
    <InlineAlert tone={said.tone === 'info' ? tone : said.tone} testID={testID}>
      {said.text}
    </InlineAlert>
  );
  if (inDialog) return words || null;
  return (
    <View ref={place} collapsable={false} style={styles.beside}>
      {words}
    </View>
  );
}

const styles = StyleSheet.create({
  beside: { flexGrow: 1, flexShrink: 1, flexBasis: 0, alignSelf: 'center' },
});
