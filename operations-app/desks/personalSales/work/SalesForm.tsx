import { Button, SendOnEnter } from '@vemora/ui';
import { type ReactNode, useId } from 'react';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type MakeRequest, useSalesWork } from './salesWork';

interface Props {
  label: string;
  request: MakeRequest;
  /** All fields can be read, and those that it needs are filled in. */
  ready: boolean;
  variant?: 'primary' | 'secondary';
  /** The fields. */
  children: ReactNode;
}

/** Fields that go out together. How it ended is told here too: the top of the page may be far above. */
export function SalesForm({ label, request, ready, variant = 'primary', children }: Props) {
  const id = useId();
  const { busy, held, send, sentBy, outcome } = useSalesWork();
  const press = () => send(request, id);
  return (
    <SendOnEnter onSend={held || !ready ? undefined : press}>
      {children}
      <Button variant={variant} loading={busy} disabled={held || !ready} onPress={press}>
        {label}
      </Button>
      <Outcome of={{ outcome: sentBy === id ? outcome : undefined }} tone="success" />
    </SendOnEnter>
  );
}
