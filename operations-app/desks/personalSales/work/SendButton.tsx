import { Button } from '@vemora/ui';
import { type MakeRequest, useSalesWork } from './salesWork';

interface Props {
  request: MakeRequest;
  /** All that it needs is there. */
  ready?: boolean;
  variant?: 'primary' | 'secondary';
  /** Shows that the write runs. */
  showsBusy?: boolean;
  /** The label. */
  children: string;
}

/** Sends one decision of the desk. */
export function SendButton({
  request,
  ready = true,
  variant = 'secondary',
  showsBusy = false,
  children,
}: Props) {
  const { held, write } = useSalesWork();
  return (
    <Button
      size="sm"
      variant={variant}
      loading={showsBusy && write.busy}
      disabled={held || !ready}
      onPress={() => write.run(request)}
    >
      {children}
    </Button>
  );
}
