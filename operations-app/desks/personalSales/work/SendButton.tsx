import { Button } from '@vemora/ui';
import { useContext } from 'react';
import { SalesActionsContext } from './SalesActions';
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
  const { busy, held, send } = useSalesWork();
  const group = useContext(SalesActionsContext);
  return (
    <Button
      size="sm"
      variant={variant}
      loading={showsBusy && busy}
      disabled={held || !ready}
      onPress={() => send(request, group)}
    >
      {children}
    </Button>
  );
}
