import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { onReconnected } from '../offline/networkMonitor';
import { hasNewRelease, openNewRelease } from '../platform/newRelease';
import { sharedCode } from '../platform/sharedCode';
import { EmptyState } from './EmptyState';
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
    /** The host has only the code of a newer release. */
    isReplaced?: boolean;
  }
  let progress: Progress = {};
  const begin = async (show: (progress: Progress) => void) => {
    try {
      await sharedCode();
      progress = { Part: await load() };
      show(progress);
    } catch (failure) {
      show({ failure, isReplaced: isDownload(failure) && (await hasNewRelease()) });
    }
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once per part, while its module loads
  return function LoadedLater(props: Props) {
    const [{ Part, failure, isReplaced }, show] = useState(() => progress);
    useEffect(() => {
      if (!progress.Part) begin(show);
    }, []);
    const tryAgain = () => {
      show({});
      begin(show);
    };
    const openNew = async () => {
      show({});
      if (!(await openNewRelease())) begin(show);
    };
    const goOn = useEffectEvent(tryAgain);
    useEffect(() => (failure ? onReconnected(() => goOn()) : undefined), [failure]);

    if (Part) return <Part {...props} />;
    if (!failure) return <LoadingSkeleton shape="detail" label="Opening" />;
    if (!isDownload(failure)) throw failure;
    if (!isReplaced) return <LoadError onRetry={tryAgain} />;
    // Only when pressed: somebody may be typing beside it.
    return (
      <EmptyState
        icon="refresh"
        title="A new version of Vemora is ready"
        description="Open it to go on here. What you have typed elsewhere and not saved will be lost."
        action={{ label: 'Open the new version', onPress: openNew }}
      />
    );
  };
}
