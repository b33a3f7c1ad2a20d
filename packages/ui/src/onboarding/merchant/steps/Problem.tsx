import { type ReactNode, useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { InlineAlert } from '../../../components/InlineAlert';
import { PageScrollContext } from '../../../layout/pageScroll';
import { spacing } from '../../../theme/tokens';
import type { Registration } from '../useRegistration';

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
  const isHere = problem !== undefined && (when?.(problem.text) ?? true);
  if (!isHere && !children) return null;
  return (
    <ProblemPlace of={of} when={when}>
      {children}
      {isHere && <InlineAlert tone="alert">{problem.text}</InlineAlert>}
    </ProblemPlace>
  );
}

/** For fields that say themselves what is wrong. */
export function ProblemPlace({ of: { problem }, when = () => true, children }: Props) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  const here = problem && when(problem.text) ? problem : undefined;
  useEffect(() => {
    if (here) page?.show(place);
  }, [here, page]);
  return (
    <View ref={place} style={{ gap: spacing(3) }}>
      {children}
    </View>
  );
}
