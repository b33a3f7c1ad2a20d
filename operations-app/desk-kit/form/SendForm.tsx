import { Button, type ButtonVariant, Row, SendOnEnter } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { useActionsHeld } from '../ModuleActions';
import { Outcome } from '../write/Outcome';
import type { WriteOutcome } from '../write/outcome';

interface Props {
  /** The write, or the decision that asks first. */
  of: { busy: boolean; outcome?: WriteOutcome };
  /**
   * The fields' form: it must be complete. Once it was sent, the button waits until something in it changes, so
   * that nobody sends the same thing twice.
   */
  form?: { complete: boolean; values: object; sent: () => void };
  label: string;
  /** Whatever else the write needs is there. */
  ready?: boolean;
  /** Sends the write. What it gives says whether it succeeded: `onSend={() => save.run()}`. */
  onSend: () => unknown;
  variant?: ButtonVariant;
  /** How a success looks. */
  tone?: 'info' | 'success';
  /** The button turns while it sends. */
  spins?: boolean;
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
  form,
  label,
  ready = true,
  onSend,
  variant,
  tone,
  spins = false,
  beside,
  testID,
  children,
}: Props) {
  const accessUnknown = useActionsHeld();
  const [sent, setSent] = useState<string>();
  const content = form && JSON.stringify(form.values);
  const isSent = sent !== undefined && sent === content;
  // What is typed anew may say the same once more.
  if (sent !== undefined && !isSent) setSent(undefined);
  const held = accessUnknown || !ready || form?.complete === false || isSent || of.busy;
  const send = async () => {
    if (!(await onSend())) return;
    setSent(content);
    form?.sent();
  };
  return (
    <SendOnEnter onSend={held ? undefined : send}>
      {children}
      <Row wrap gap={2}>
        <Button
          variant={variant}
          loading={spins && of.busy}
          disabled={held}
          onPress={send}
          testID={testID}
        >
          {label}
        </Button>
        {beside}
      </Row>
      <Outcome of={of} tone={tone} />
    </SendOnEnter>
  );
}
