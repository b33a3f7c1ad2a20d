import type { ReactNode } from 'react';
import { InlineAlert } from '../../components/InlineAlert';
import { Skeleton } from '../../states/Skeleton';

interface Props<Options> {
  options: Options | undefined;
  error: string | undefined;
  /** Loads them again. Without it, its host offers that. */
  retry?: () => void;
  /** Draws the form with its choice lists. */
  children: (options: Options) => ReactNode;
}

/** Holds a form back until its choice lists are there. */
export function OptionsGate<Options>({ options, error, retry, children }: Props<Options>) {
  if (error) {
    return (
      <InlineAlert tone="alert" action={retry && { label: 'Try again', onPress: retry }}>
        {`Could not load the form choices: ${error}`}
      </InlineAlert>
    );
  }
  return options ? children(options) : <Skeleton height={140} />;
}
