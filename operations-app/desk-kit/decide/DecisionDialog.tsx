import {
  type ButtonVariant,
  ConfirmDialog,
  InlineAlert,
  SendOnEnter,
  TextOrElement,
  ThemedText,
} from '@vemora/ui';
import { type ReactNode, useEffectEvent, useId, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { OverScreen } from '../layout/inSight';
import { useActionsHeld } from '../ModuleActions';
import { Outcome } from '../outcome/Outcome';
import { subjectOf } from '../typing/recordOf';
import { ReasonField } from './ReasonField';
import type { Decision } from './useDecision';
import type { Reason } from './useReason';
import type { Standing } from './useReview';
import { useSaysWhenGone } from './useSaysWhenGone';

export interface DecisionWords {
  title: string;
  /** Which record it is, where a list may hold two alike: "Order VM-1003 · Aisha Nakato". */
  about?: string;
  /** A text or elements. */
  body?: ReactNode;
  confirmLabel?: string;
  confirmVariant?: ButtonVariant;
}

interface Props<Answer, Choice> {
  /** What `useDecision` or `useConfirmedWrite` gives. */
  of: Decision<Answer, Choice>;
  words: DecisionWords | ((choice: Choice) => DecisionWords);
  /** Asks for a reason inside the dialog and holds Confirm until it is long enough. */
  reason?: Reason;
  reasonLabel?: string;
  /** What is typed or chosen here is not complete. */
  confirmDisabled?: boolean;
  /** Said when the record is no longer what it was when the dialog opened; what changed follows by itself. */
  changed?: string;
  /** Further fields, between the body and the reason. */
  children?: ReactNode;
  /** What the screen does after a success, such as emptying its fields. */
  onDone?: (answer: Answer, choice: Choice) => void;
}

/** What is typed in a dialog is for one record and action: for another one it is blank. */
function useBlankFor(subject: string | undefined, empty: () => void): void {
  const emptyNow = useEffectEvent(empty);
  const last = useRef(subject);
  useLayoutEffect(() => {
    if (subject === undefined) return;
    if (last.current !== undefined && last.current !== subject) emptyNow();
    last.current = subject;
  }, [subject]);
}

/** Asks for the confirmation of a write, and holds it while its record may have changed. */
export function DecisionDialog<Answer, Choice>({
  of: { opened, busy, confirm, close },
  words,
  reason,
  reasonLabel,
  confirmDisabled = false,
  changed = 'This changed meanwhile. Cancel and open it again.',
  children,
  onDone,
}: Props<Answer, Choice>) {
  const accessUnknown = useActionsHeld();
  const wordsId = useId();
  const isOver = useSaysWhenGone(opened && !busy ? opened : undefined);
  useBlankFor(opened && subjectOf(opened.choice), () => reason?.clear());
  if (!opened) return null;
  const { choice, standing = 'unchanged', changes } = opened;
  const { about, body, ...shown } = typeof words === 'function' ? words(choice) : words;
  const warnings: Partial<Record<Standing, string>> = {
    changed,
    unreadable: 'Could not check whether this has changed. Cancel and try again.',
  };
  const warning = warnings[standing];
  // While the record is read, a press is as good: it waits for the answer.
  const held = accessUnknown || confirmDisabled || standing in warnings || reason?.enough === false;
  const send = async () => {
    if (held) return;
    isOver();
    const done = await confirm(reason);
    if (done) onDone?.(done.answer, choice);
  };
  return (
    <ConfirmDialog
      {...shown}
      open
      wordsId={wordsId}
      body={
        <SendOnEnter onSend={held || busy ? undefined : send}>
          {(about || body) && (
            <View nativeID={wordsId} style={{ gap: 12 }}>
              {about && <ThemedText variant="label">{about}</ThemedText>}
              {body && <TextOrElement tone="muted">{body}</TextOrElement>}
            </View>
          )}
          {/* While the decision is on its way, the record changes by the worker's own hand. */}
          {warning && !busy && <InlineAlert tone="alert">{warning}</InlineAlert>}
          {changes && !busy && <ThemedText>{changes}</ThemedText>}
          {accessUnknown && (
            <InlineAlert tone="alert">
              Your access can't be checked right now. You can confirm once it is known again.
            </InlineAlert>
          )}
          {children}
          {reason && <ReasonField of={reason} label={reasonLabel} />}
          <OverScreen>
            <Outcome of={opened} />
          </OverScreen>
        </SendOnEnter>
      }
      busy={busy}
      confirmDisabled={held}
      onConfirm={send}
      // A phone's back button reaches it also while the decision is on its way.
      onCancel={() => {
        if (busy) return;
        isOver();
        close();
      }}
    />
  );
}
