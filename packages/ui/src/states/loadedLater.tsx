import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { onReconnected } from '../offline/networkMonitor';
import { sharedCode } from '../platform/sharedCode';
import { LoadError } from './LoadError';
import { LoadingSkeleton } from './LoadingSkeleton';

/** The bundler names a failed download so; anything else is a fault in the code itself. */
const isDownload = (failure: unknown) =>
  failure instanceof Error && failure.name === 'AsyncRequireError';

/**
 * A part of the application whose code is loaded when it is first shown, so that the first page doesn't
 * wait for it. React's own `lazy` holds its placeholder for 300 ms though the code has long arrived, and
 * after a lost connection takes down what stands around the part.
 */
export function loadedLater<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  interface Progress {
    Part?: ComponentType<Props>;
    failure?: unknown;
  }
  let progress: Progress = {};
  const begin = async (show: (progress: Progress) => void) => {
    try {
      await sharedCode();
      progress = { Part: await load() };
      show(progress);
    } catch (failure) {
      show({ failure });
    }
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once per part, while its module loads
  return function LoadedLater(props: Props) {
    const [{ Part, failure }, show] = useState(() => progress);
    useEffect(() => {
      if (!progress.Part) begin(show);
    }, []);
    const tryAgain = () => {
      show({});
      begin(show);
    };
    const goOn = useEffectEvent(tryAgain);
    useEffect(() => (failure ? onReconnected(() => goOn()) : undefined), [failure]);

    if (Part) return <Part {...props} />;
    if (!failure) return <LoadingSkeleton shape="detail" label="Opening" />;
    if (!isDownload(failure)) throw failure;
    return <LoadError onRetry={tryAgain} />;
  };
}
