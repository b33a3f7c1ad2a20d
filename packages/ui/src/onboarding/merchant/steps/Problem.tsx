import { type ReactNode, type RefObject, useContext, useEffect, useRef } from 'react';
import { Dimensions, View } from 'react-native';
import { InlineAlert } from '../../../components/InlineAlert';
import { PageScrollContext } from '../../../layout/pageScroll';
import { spacing } from '../../../theme/tokens';
import type { Registration } from '../useRegistration';

/** What may stand above and over a page, in points. */
const AROUND_PAGE = 200;

interface Props {
  of: Pick<Registration, 'problem'>;
  /** The problems that belong here; by default all of them. */
  when?: (problem: string) => boolean;
  /** Where it can be mended. */
  children?: ReactNode;
}

/**
 * What keeps the applicant at this step, below the fields that it is about. It scrolls to them when it comes up,
 * since the button that finds it is far below.
 */
export function Problem({ of, when, children }: Props) {
  const { problem } = of;
  const line = useRef<View>(null);
  const isHere = problem !== undefined && (when?.(problem.text) ?? true);
  if (!isHere && !children) return null;
  return (
    <ProblemPlace of={of} when={when} line={line}>
      {children}
      {isHere && (
        <View ref={line}>
          <InlineAlert tone="alert">{problem.text}</InlineAlert>
        </View>
      )}
    </ProblemPlace>
  );
}

/** For fields that say themselves what is wrong. */
export function ProblemPlace({
  of: { problem },
  when = () => true,
  line,
  children,
}: Props & { line?: RefObject<View | null> }) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  const here = problem && when(problem.text) ? problem : undefined;
  useEffect(() => {
    if (!here) return;
    place.current?.measureInWindow((_x, _y, _width, height) => {
      // Of fields that fill the screen the end shows, where it is said what is wrong.
      const fits = height < Dimensions.get('window').height - AROUND_PAGE;
      page?.show(fits || !line ? place : line);
    });
  }, [here, page, line]);
  return (
    <View ref={place} style={{ gap: spacing(3) }}>
      {children}
    </View>
  );
}
