/*
 * Offers a button for each sample dialog and opens the matching one. A single ConfirmDialog serves
 * them all: the name of the open sample is the only state, and it picks the props. ConfirmButton
 * stands beside it and is given its question directly.
 */
import { useState } from 'react';
import { Button } from '../../src/components/Button';
import {
  ConfirmButton,
  ConfirmDialog,
  type ConfirmDialogProps,
} from '../../src/components/ConfirmDialog';
import { Row } from '../../src/layout/Arrange';
import { LONG_TEXT, nothing } from '../samples';

/**
 * Each key is both the button's label and the name kept in state, so renaming one here is enough.
 */
const DIALOGS: Record<string, Partial<ConfirmDialogProps>> = {
  'A short question': { title: 'Release the rider?' },
  'A dangerous one': {
    title: 'Cancel this order?',
    body: LONG_TEXT,
    confirmLabel: 'Cancel order',
    confirmVariant: 'danger',
  },
  'A long one': { title: 'Read this first', body: LONG_TEXT.repeat(20) },
  'Not to be confirmed yet': { title: 'Refund the customer?', confirmDisabled: true },
  Busy: { title: 'Sending…', busy: true },
};

export function Dialogs() {
  // Undefined means closed. The lookup then finds no entry, and spreading undefined adds no props.
  // Open and the two handlers come after the spread, so a sample can't override them, and
  // confirming closes just as cancelling does.
  const [open, setOpen] = useState<string>();
  const close = () => setOpen(undefined);
  return (
    <Row wrap>
      {Object.keys(DIALOGS).map((name) => (
        <Button key={name} variant="secondary" onPress={() => setOpen(name)}>
          {name}
        </Button>
      ))}
      <ConfirmButton confirm={{ title: 'Are you sure?' }} onPress={nothing}>
        A button that asks first
      </ConfirmButton>
      <ConfirmDialog
        title=""
        {...DIALOGS[open ?? '']}
        open={open !== undefined}
        onConfirm={close}
        onCancel={close}
      />
    </Row>
  );
}
