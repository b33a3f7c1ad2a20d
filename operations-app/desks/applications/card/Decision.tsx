import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, Row, Select, Stack, TextInput } from '@vemora/ui';
import {
  approveApplication,
  rejectApplication,
  requestApplicationInfo,
  startApplicationReview,
} from '../../../api/applications/applications';
import { DecisionDialog, type DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { tooShort } from '../../../desk-kit/form/kinds';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { isMerchantApplication } from '../applicationWords';
import { rejectionReasons } from '../queries';
import {
  APPROVED,
  type ApplicationReview,
  type MerchantDecision,
  REJECTED,
} from './useApplicationReview';

const LEAST_ASKED = 3;

const AFTER_REJECTION: Readonly<Record<string, string>> = {
  ALLOWED: 'can resubmit',
  APPEAL_REQUIRED: 'can appeal',
};

const wordsFor =
  (name: string) =>
  (choice: MerchantDecision): DecisionWords =>
    choice.action === 'approve'
      ? {
          title: `Approve ${name}?`,
          body: 'The applicant can access their approved business using the same account. All required checks still apply.',
          confirmLabel: 'Approve business',
        }
      : {
          title: `Reject ${name}?`,
          body: `Reason: ${choice.reason}. The applicant will receive the rejection.`,
          confirmLabel: 'Reject application',
          confirmVariant: 'danger',
        };

/**
 * What becomes of an application. A merchant's is confirmed, and decided only as the worker saw it; the
 * others are decided at once.
 */
export function Decision({ of: review }: { of: ApplicationReview }) {
  const { application, busy, ready, act, decide, decision, notes, rejection, filledIn } = review;
  const { lead_id, kind, name, application_status, can_approve } = application;
  const isMerchant = isMerchantApplication(kind);
  const missing = application.missing_fields ?? [];
  const reasons = useQuery(rejectionReasons);

  const offered = reasons.data?.reasons.filter(({ active }) => active) ?? [];
  const reason = offered.find(({ code }) => code === rejection.values.reasonCode);
  const note = notes.read('note');
  const held = busy || (isMerchant && !ready);

  const approve = () => {
    const values = Object.fromEntries(
      missing.flatMap((label) => {
        const text = filledIn.read(label);
        return text ? [[label, text]] : [];
      }),
    );
    if (isMerchant) decision.open({ action: 'approve', values });
    else
      decide.run({
        about: 'decision',
        send: (still) => approveApplication(lead_id, values, still),
        done: APPROVED,
      });
  };
  const reject = () => {
    if (!reason) return;
    const sent = {
      reasonCode: reason.code,
      customerNote: note,
      internalNote: notes.read('internalNote'),
    };
    if (isMerchant) decision.open({ action: 'reject', rejection: sent, reason: reason.label });
    else
      decide.run({
        about: 'decision',
        send: (still) => rejectApplication(lead_id, sent, still),
        done: REJECTED,
      });
  };

  return (
    <Stack gap={3}>
      {missing.length > 0 && (
        <>
          <InlineAlert tone="alert">
            {`Missing: ${missing.join(', ')} - fill below to approve, or request the information.`}
          </InlineAlert>
          {missing.map((label) => (
            <TextInput key={label} label={label} {...filledIn.field(label)} />
          ))}
        </>
      )}
      <TextInput
        multiline
        label="Reason / what information is needed"
        {...notes.field('note')}
        error={tooShort(notes.values.note, LEAST_ASKED)}
      />
      <Row wrap gap={2}>
        {application_status === 'SUBMITTED' && (
          <Button
            variant="secondary"
            disabled={busy}
            onPress={() =>
              act.run({
                about: 'decision',
                goesInAnyCase: true,
                send: () => startApplicationReview(lead_id),
                done: 'The review has begun.',
              })
            }
          >
            Start review
          </Button>
        )}
        {can_approve === false ? (
          <InlineAlert>
            Only an Operations administrator can approve an operator application.
          </InlineAlert>
        ) : (
          <Button disabled={held} onPress={approve}>
            Approve
          </Button>
        )}
        <Button
          variant="secondary"
          disabled={held || !note || note.length < LEAST_ASKED}
          onPress={() =>
            note &&
            act.with({ form: notes.part(['note']) }).run({
              about: 'decision',
              send: () => requestApplicationInfo(lead_id, note),
              done: 'The applicant is asked for more information.',
            })
          }
        >
          Request info
        </Button>
        <Button variant="danger" disabled={held || !reason} onPress={reject}>
          Reject
        </Button>
        <Outcome of={[act, decision]} about="decision" />
      </Row>
      <Select
        label="Rejection reason (shown to the applicant)"
        options={offered.map(({ code, label, resubmission }) => ({
          value: code,
          label: `${label} - ${AFTER_REJECTION[resubmission] ?? 'final'}`,
        }))}
        {...rejection.choice('reasonCode')}
      />
      <FailedReadNotice of={reasons} compact title="Could not load the rejection reasons" />
      <TextInput
        label="Internal note (Operations only)"
        helperText="Recorded only with a rejection."
        {...notes.field('internalNote')}
      />
      <DecisionDialog of={decision} words={wordsFor(name)} confirmDisabled={!ready} />
    </Stack>
  );
}
