import {
  Button,
  Card,
  InlineAlert,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import type { SupportCaseRecord } from '../../../api/support/support';
import { DottedChoice } from '../../../desk-kit/layout/DottedChoice';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { codeLabels } from '../../../desk-kit/words';
import { DESTINATION_LABEL, type Destination } from '../supportWords';
import { decisionsOn, isResolved } from './caseDecisions';
import { DecisionButtons } from './DecisionButtons';
import type { CaseWork } from './useCaseWork';

const REPLY_PUSH_NOTICE = {
  SENT: "Saved in the customer's Help > My support cases; a push notice was sent to their device.",
  NO_DEVICE:
    "Saved in the customer's Help > My support cases. No push was sent: the customer has no registered device.",
  MUTED:
    "Saved in the customer's Help > My support cases. No push was sent: the customer muted support notices.",
  FAILED:
    "Saved in the customer's Help > My support cases. The push notice failed; the reply is still in the app.",
};

const pushNotice = codeLabels(REPLY_PUSH_NOTICE, () => 'Reply saved.');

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
  const { write, act, decide, push, busy } = work;
  const { reply, reason, desk } = work.forms;
  const open = !isResolved(record);
  return (
    <Card>
      <Stack gap={3}>
        <TextInput
          accessibilityLabel="Reply"
          placeholder={open ? 'Reply to the customer' : 'Reopen the case to reply'}
          multiline
          editable={open && !busy}
          {...reply.field('reply')}
        />
        <Row wrap gap={2} align="flex-start">
          <Button
            disabled={!open || busy || !reply.complete}
            onPress={() =>
              write.run({ action: 'reply', text: reply.read('reply'), expectedVersion: version })
            }
          >
            Send reply
          </Button>
          <Unfold words={{ show: 'Write a private note', hide: 'Hide private note' }}>
            <PrivateNote version={version} work={work} />
          </Unfold>
        </Row>
        <Outcome of={write} />
        <TextInput
          accessibilityLabel="Reason"
          placeholder="Reason (required to escalate, resolve or reopen)"
          editable={!busy}
          {...reason.field('reason')}
        />
        <Row wrap gap={2}>
          {open && !person_handling && (
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              onPress={() => act.run({ action: 'accept', expectedVersion: version })}
            >
              Take over from assistant
            </Button>
          )}
          <DecisionButtons
            of={decisionsOn(record, desk.values.destination)}
            work={work}
            decision={decide}
          />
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
        {push && <InlineAlert>{pushNotice(push)}</InlineAlert>}
        {busy && <ThemedText tone="muted">Sending…</ThemedText>}
        <OutcomeInSight of={[act, decide]} />
      </Stack>
    </Card>
  );
}

interface ActionProps {
  /** Of the case as it shows. */
  version: number;
  work: CaseWork;
}

const PrivateNote = ({ version, work: { forms, write, busy } }: ActionProps) => (
  <Stack gap={2}>
    <ThemedText variant="bodySmall" tone="muted">
      Private note — only staff can see this.
    </ThemedText>
    <TextInput
      label="Private staff note"
      multiline
      editable={!busy}
      {...forms.note.field('note')}
    />
    <Button
      variant="secondary"
      size="sm"
      disabled={busy || !forms.note.complete}
      onPress={() =>
        write.run({ action: 'notes', text: forms.note.read('note'), expectedVersion: version })
      }
    >
      Save private note
    </Button>
  </Stack>
);

/** Gives the case to a named agent. */
function HandOver({ version, work: { forms, act, busy } }: ActionProps) {
  const { agent, reason } = forms;
  // The same agent again would be a slip, unless there is a new reason.
  const held = busy || !agent.complete || (agent.isSent && !reason.read('reason'));
  const assign = () =>
    act.run({
      action: 'assign',
      operatorId: agent.read('operatorId'),
      reason: reason.read('reason'),
      expectedVersion: version,
    });
  return (
    <SendOnEnter onSend={held ? undefined : assign}>
      <Row gap={2}>
        <TextInput
          accessibilityLabel="Support agent's operator id"
          placeholder="Support agent's operator id"
          editable={!busy}
          {...agent.field('operatorId')}
        />
        <Button variant="secondary" size="sm" disabled={held} onPress={assign}>
          Assign
        </Button>
      </Row>
    </SendOnEnter>
  );
}
