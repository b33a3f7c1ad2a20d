import { InlineAlert } from '../components/InlineAlert';
import { EmptyState } from './EmptyState';
import { errorMessage } from './errorMessage';
import { useRetry } from './useRetry';

export interface LoadErrorProps {
  error?: unknown;
  onRetry?: () => void;
  title?: string;
  /** Another try is running. */
  retrying?: boolean;
  /** A line instead of a block. */
  compact?: boolean;
  testID?: string;
}

/** Says that something could not be read, and offers another try. */
export function LoadError({
  error,
  onRetry,
  title = "Couldn't load this",
  retrying = false,
  compact = false,
  testID,
}: LoadErrorProps) {
  const { retry, trying } = useRetry(onRetry, retrying);
  const retryLabelled = (label: string) => onRetry && { label, loading: trying, onPress: retry };

  if (compact) {
    return (
      <InlineAlert tone="alert" title={title} action={retryLabelled('Try again')} testID={testID}>
        {errorMessage(error)}
      </InlineAlert>
    );
  }
  return (
    <EmptyState
      tone="alert"
      icon="wifi-off"
      title={title}
      description={errorMessage(error)}
      action={retryLabelled(trying ? 'Trying again…' : 'Try again')}
      testID={testID}
    />
  );
}
