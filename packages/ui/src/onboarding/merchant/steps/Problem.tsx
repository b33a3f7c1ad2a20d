import { type ReactNode, useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { InlineAlert } from '../../../components/InlineAlert';
import { PageScrollContext } from '../../../layout/pageScroll';
import type { Registration } from '../useRegistration';

interface Props {
  of: Pick<Registration, 'problem'>;
  /** The problems that belong here; by default all of them. */
  when?: (problem: string) => boolean;
}

/** Scrolls to its content when a problem of it comes up: the button that finds it is far below. */
export function ProblemPlace({
  of: { problem },
  when = () => true,
  children,
}: Props & { children: ReactNode }) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  const here = problem && when(problem.text) ? problem : undefined;
  useEffect(() => {
    if (here) page?.show(place);
  }, [here, page]);
  return <View ref={place}>{children}</View>;
}

/** What keeps the applicant at this step, where it can be mended. */
export function Problem({ of, when = () => true }: Props) {
  if (!of.problem || !when(of.problem.text)) return null;
  return (
    <ProblemPlace of={of} when={when}>
      <InlineAlert tone="alert">{of.problem.text}</InlineAlert>
    </ProblemPlace>
  );
}
