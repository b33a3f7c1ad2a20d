import { useState } from 'react';
import { InlineAlert } from '../components/InlineAlert';
import { checkConnection, isOnline } from '../offline/networkMonitor';
import { EmptyState } from './EmptyState';
import { errorMessage } from './errorMessage';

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
  const [checking, setChecking] = useState(false);
  const trying = retrying || checking;

  const retry = () => {
    onRetry?.();
    if (isOnline()) return;
    // A read that waits for a connection goes on only once the service has been reached.
    setChecking(true);
    checkConnection().finally(() => setChecking(false));
  };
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
