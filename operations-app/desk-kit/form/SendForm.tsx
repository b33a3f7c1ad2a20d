import { Button, type ButtonVariant, Row, SendOnEnter } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Outcome } from '../write/Outcome';
import type { WriteOutcome } from '../write/useWrite';

interface Props {
  /** The write, or the decision that asks first. */
  of: { busy: boolean; outcome?: WriteOutcome };
  label: string;
  /** All that the write needs is there and can be read. */
  ready?: boolean;
  onSend: () => void;
  variant?: ButtonVariant;
  /** How a success looks. */
  tone?: 'info' | 'success';
  /** Further buttons, beside the first. */
  beside?: ReactNode;
  /** Of the button. */
  testID?: string;
  /** The fields. */
  children?: ReactNode;
}

/** The fields of one write, with its button and the line that says how it ended. Enter sends too. */
export function SendForm({
  of,
  label,
  ready = true,
  onSend,
  variant,
  tone,
  beside,
  testID,
  children,
}: Props) {
  const held = !ready || of.busy;
  return (
    <SendOnEnter onSend={held ? undefined : onSend}>
      {children}
      <Row wrap gap={2}>
        <Button variant={variant} disabled={held} onPress={onSend} testID={testID}>
          {label}
        </Button>
        {beside}
      </Row>
      <Outcome of={of} tone={tone} />
    </SendOnEnter>
  );
}
