import { Button, type ButtonSize, type ButtonVariant, Row, SendOnEnter } from '@vemora/ui';
import type { ReactNode } from 'react';
import { useActionsHeld } from '../ModuleActions';
import { Outcome } from '../outcome/Outcome';
import type { WriteOutcome } from '../outcome/outcome';
import type { SentForm } from './sentForm';

interface Sends {
  busy: boolean;
  outcome?: WriteOutcome;
  /** It must be complete. Once it was sent, the button waits until something in it changes. */
  form?: SentForm;
}

interface Look {
  label: string;
  /** Whatever else the write needs is there. */
  ready?: boolean;
  variant?: ButtonVariant;
  size?: ButtonSize;
  /** Enter would send too early even in the last field, such as before the next item of an order. */
  byButtonOnly?: boolean;
  /** See `SendOnEnter`. */
  fromAny?: boolean;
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

type Props = Look &
  (
    | {
        /** The write, which is sent as it is. */
        of: Sends & { run: () => unknown };
        onSend?: undefined;
        form?: SentForm;
      }
    | {
        /** The write, or the decision that asks first. */
        of: Sends;
        /** Sends the write, or opens its dialog. */
        onSend: () => unknown;
        /** For one of several forms that share a write. */
        form?: SentForm;
      }
  );

/** The fields of one write, with its button and, beside that, how it ended. Enter in the last field sends too. */
export function SendForm({
  of,
  form = of.form,
  label,
  ready = true,
  onSend,
  byButtonOnly = false,
  fromAny,
  variant,
  size,
  tone,
  spins = false,
  beside,
  testID,
  children,
}: Props) {
  const accessUnknown = useActionsHeld();
  const waits = of.busy && !form?.inARow;
  const isOff = accessUnknown || !ready || form?.complete === false || form?.isSent || waits;
  const send = onSend ?? (of as { run: () => unknown }).run;
  return (
    <SendOnEnter fromAny={fromAny} onSend={isOff || byButtonOnly ? undefined : send}>
      {children}
      <Row wrap gap={2}>
        <Button
          variant={variant}
          size={size}
          loading={of.busy && (spins || (form?.inARow && isOff))}
          disabled={isOff}
          onPress={() => send()}
          testID={testID}
        >
          {label}
        </Button>
        {beside}
        <Outcome of={{ outcome: of.outcome, form }} untilTyped tone={tone} />
      </Row>
    </SendOnEnter>
  );
}
