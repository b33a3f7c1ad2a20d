import {
  Button,
  Card,
  ListGroup,
  ListRow,
  openFoundAddress,
  Row,
  Section,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import {
  type AgentApplication,
  type AgentChecks,
  type AgentDecision,
  getAgentDocument,
  reviewAgentApplication,
} from '../../../api/agents/agentAdmission';
import { resolveApiUrl } from '../../../core/client';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { joined, lowerCode } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import {
  agentActionLabel,
  agentKindLabel,
  agentLabel,
  canReviewAgent,
  emptyAgentChecks,
  LONGEST_NOTE,
} from '../agentRules';

const CHECKS: readonly { flag: keyof AgentChecks; label: string }[] = [
  { flag: 'businessVerified', label: 'Registered business' },
  { flag: 'representativeVerified', label: 'Representative identity' },
  { flag: 'agreementVerified', label: 'Signed agreement' },
];

const DONE: Record<AgentDecision, string> = {
  APPROVED: 'The application is approved.',
  RETURNED: 'The applicant is asked for more information.',
  REJECTED: 'The application is rejected.',
};

interface Props {
  of: AgentApplication;
  name: string;
  /** The application stands at the service as it is shown. */
  settled: boolean;
  onDecided: () => void;
}

/** One application with the decision on it. */
export function ReviewCard(props: Props) {
  const { id, version } = props.of;
  usePageTitle({ record: props.name });
  // It comes along to the next version, and the checks must be made anew.
  const form = useForm({ note: '' }, { of: id, once: true });
  return <ReviewOfVersion key={version} form={form} {...props} />;
}

interface ReviewProps extends Props {
  form: Form<{ note: string }, object>;
}

function ReviewOfVersion({ of: application, name, settled, onDecided, form }: ReviewProps) {
  const { id, version, status, workspace, details, wards, documents, reviewNote } = application;
  const isMaster = workspace === 'MASTER';
  const kind = agentKindLabel(workspace);
  const waits = status === 'SUBMITTED';
  const { note } = form.values;
  const [checks, setChecks] = useState(emptyAgentChecks);
  const decide = useConfirmedWrite({
    form,
    send: (action: AgentDecision) =>
      reviewAgentApplication(id, {
        action,
        version,
        note: note.trim(),
        ...(isMaster && action === 'APPROVED' && checks),
      }),
    done: (_, action) => DONE[action],
    refresh: ['agent-admission', 'agent-registry'],
    refreshAlways: true,
  });
  const openDocument = useWrite({
    send: (documentId: string) =>
      openFoundAddress(async () => resolveApiUrl((await getAgentDocument(id, documentId)).url)),
    done: null,
  });
  const { busy, opened } = decide;
  const allowed = (action: AgentDecision) =>
    settled && canReviewAgent(status, action, isMaster, checks, note);
  const begin = (action: AgentDecision) => {
    decide.clear();
    openDocument.clear();
    decide.open(action);
  };
  const lines = [
    details.contactPhone,
    details.invitationCode && `Agent invitation: ${details.invitationCode}`,
    details.clarification && `Applicant response: ${details.clarification}`,
    joined(...wards) || 'No ward shown',
    ...(isMaster
      ? [
          `Representative: ${details.representativeName ?? ''}`,
          `Address: ${details.businessAddress ?? ''}`,
          `Agreement: ${details.agreementVersion ?? ''}`,
        ]
      : []),
  ];
  return (
    <Card>
      <Section title={name} description={joined(kind, agentLabel(status))}>
        <ThemedText selectable>{lines.filter(Boolean).join('\n')}</ThemedText>
        {status !== 'RETURNED' && documents.length > 0 && (
          <ListGroup title="Documents">
            {documents.map((document) => (
              <ListRow
                key={document.id}
                title={lowerCode(document.kind)}
                icon="document"
                disabled={busy}
                onPress={() => openDocument.run(document.id)}
              />
            ))}
          </ListGroup>
        )}
        {waits && isMaster && (
          <ListGroup title="Confirm each check">
            {CHECKS.map(({ flag, label }) => (
              <ListRow
                key={flag}
                title={label}
                subtitle={
                  checks[flag] ? 'Checked — tap to undo' : 'Not checked — tap after checking'
                }
                icon={checks[flag] ? 'check-circle' : 'clipboard-check'}
                role="button"
                selected={checks[flag]}
                disabled={busy}
                onPress={() => setChecks((now) => ({ ...now, [flag]: !now[flag] }))}
              />
            ))}
          </ListGroup>
        )}
        {waits && (
          <>
            <Row>
              <Button disabled={busy || !allowed('APPROVED')} onPress={() => begin('APPROVED')}>
                {`Approve ${kind}`}
              </Button>
            </Row>
            <TextInput
              label="Reason to return or reject"
              maxLength={LONGEST_NOTE}
              {...form.field('note')}
            />
            <Row wrap gap={2}>
              <Button
                variant="secondary"
                disabled={busy || !allowed('RETURNED')}
                onPress={() => begin('RETURNED')}
              >
                Request more information
              </Button>
              <Button
                variant="danger"
                disabled={busy || !allowed('REJECTED')}
                onPress={() => begin('REJECTED')}
              >
                Reject application
              </Button>
            </Row>
          </>
        )}
        {!waits && reviewNote && <ThemedText>{`Review note: ${reviewNote}`}</ThemedText>}
        <Outcome of={[decide, openDocument]} />
      </Section>
      <DecisionDialog
        of={decide}
        words={(action) => ({
          title: `${agentActionLabel(action)}: ${name}?`,
          body:
            action === 'APPROVED'
              ? `This grants ${kind} access for the requested wards.`
              : note.trim() || 'This rejects the request.',
          confirmLabel: agentActionLabel(action),
          confirmVariant: action === 'REJECTED' ? 'danger' : 'primary',
        })}
        confirmDisabled={!opened || !allowed(opened.choice)}
        onDone={onDecided}
      />
    </Card>
  );
}
