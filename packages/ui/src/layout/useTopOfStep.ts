import { useContext, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { PageScrollContext } from './pageScroll';

/** For what is filled in step by step: the page goes to the top of the part whenever it shows another one. */
export function useTopOfStep(step: number) {
  const page = useContext(PageScrollContext);
  const top = useRef<View>(null);
  const shownStep = useRef(step);
  useEffect(() => {
    if (shownStep.current === step) return;
    shownStep.current = step;
    page?.show(top);
  }, [step, page]);
  return top;
}
