import {
  Button,
  Card,
  hasMouse,
  moveFocus,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useRef } from 'react';
import type { TextInput as Field } from 'react-native';
import type { SupportCaseRecord } from '../../../api/support/support';
import { DottedChoice } from '../../../desk-kit/layout/DottedChoice';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DESTINATION_LABEL, type Destination } from '../supportWords';
import { decisionsOn, isResolved } from './caseDecisions';
import { DecisionButtons } from './DecisionButtons';
import type { CaseWork } from './useCaseWork';

const DESTINATIONS = Object.entries(DESTINATION_LABEL).map(([value, label]) => ({
  value: value as Destination,
  label,
}));

interface Props {
  of: SupportCaseRecord;
  work: CaseWork;
}

/** Where the agent answers the customer and decides on the case. */
export function WorkingArea({ of: record, work }: Props) {
  const { version, person_handling, viewer_is_lead } = record;
  const { answer, addNote, accept, assign, decide, busy } = work;
  const { reply, reason, desk } = work.forms;
  const open = !isResolved(record);
  const field = useRef<Field>(null);
  const send = () => {
    // Who pressed the button goes on writing.
    if (hasMouse()) moveFocus(field);
    answer.run(version);
  };
  return (
    <Card>
      <Stack gap={3}>
        <TextInput
          ref={field}
          accessibilityLabel="Reply"
          placeholder={open ? 'Reply to the customer' : 'Reopen the case to reply'}
          multiline
          {...reply.field('reply')}
          {...(!open && { editable: false })}
        />
        <Row wrap gap={2} align="flex-start">
          <Button disabled={!open || busy || !reply.complete} onPress={send}>
            Send reply
          </Button>
          <Unfold words={{ show: 'Write a private note', hide: 'Hide private note' }}>
            <PrivateNote version={version} work={work} />
          </Unfold>
        </Row>
        <TextInput
          accessibilityLabel="Reason"
          placeholder="Reason (required to escalate, resolve or reopen)"
          {...reason.field('reason')}
        />
        <Row wrap gap={2}>
          {open && !person_handling && (
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              onPress={() => accept.run(version)}
            >
              Take over from assistant
            </Button>
          )}
          <DecisionButtons of={decisionsOn(record, desk.values.destination)} work={work} />
        </Row>
        {open && (
          <>
            <ThemedText variant="bodySmall">Escalate to:</ThemedText>
            <DottedChoice
              label="Escalate to"
              options={DESTINATIONS}
              {...desk.choice('destination')}
            />
          </>
        )}
        {open && viewer_is_lead && <HandOver version={version} work={work} />}
        <Outcome of={answer} />
        {busy && <ThemedText tone="muted">Sending…</ThemedText>}
        <Outcome of={[addNote, accept, assign, decide]} />
      </Stack>
    </Card>
  );
}

interface ActionProps {
  /** Of the case as it shows. */
  version: number;
  work: CaseWork;
}

const PrivateNote = ({ version, work: { forms, addNote, busy } }: ActionProps) => (
  <Stack gap={2}>
    <ThemedText variant="bodySmall" tone="muted">
      Private note — only staff can see this.
    </ThemedText>
    <TextInput label="Private staff note" multiline {...forms.note.field('note')} />
    <Button
      variant="secondary"
      size="sm"
      disabled={busy || !forms.note.complete}
      onPress={() => addNote.run(version)}
    >
      Save private note
    </Button>
  </Stack>
);

/** Gives the case to a named agent. */
function HandOver({ version, work: { forms, assign, busy } }: ActionProps) {
  const { agent, reason } = forms;
  // The same agent again would be a slip, unless there is a new reason.
  const held = busy || !agent.complete || (agent.isSent && !reason.read('reason'));
  const send = () => assign.run(version);
  return (
    <SendOnEnter onSend={held ? undefined : send}>
      <Row gap={2}>
        <TextInput
          accessibilityLabel="Support agent's operator id"
          placeholder="Support agent's operator id"
          {...agent.field('operatorId')}
        />
        <Button variant="secondary" size="sm" disabled={held} onPress={send}>
          Assign
        </Button>
      </Row>
    </SendOnEnter>
  );
}
