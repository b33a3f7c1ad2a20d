import { Button, type ButtonVariant, Row, Select, TextInput } from '@vemora/ui';
import type { ReactNode } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  InterviewAdvice,
  RecruitmentApplication,
  RecruitmentInterview,
} from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { InternalNotice } from '../applications/InternalNotice';
import type { Act } from '../applications/useAct';
import { useStep } from '../applications/useStep';
import { INTERVIEW_RECOMMENDATIONS } from './interviewWords';

const LEAST_OUTCOME = 3;

interface Closing {
  status: 'COMPLETED' | 'NO_SHOW' | 'CANCELLED';
  button: string;
  variant: ButtonVariant;
  title: string;
  confirm: string;
  /** The candidate is told; there is no outcome to write down. */
  body?: string;
  /** An outcome and a next step must be there. */
  complete?: boolean;
}

const CLOSINGS: readonly Closing[] = [
  {
    status: 'COMPLETED',
    button: 'Record the outcome',
    variant: 'secondary',
    title: 'Record the outcome',
    confirm: 'Save',
    complete: true,
  },
  {
    status: 'NO_SHOW',
    button: 'Candidate did not attend',
    variant: 'secondary',
    title: 'Record that the candidate did not attend?',
    confirm: 'Save',
  },
  {
    status: 'CANCELLED',
    button: 'Cancel interview',
    variant: 'danger',
    title: 'Cancel this interview?',
    confirm: 'Cancel interview and tell the candidate',
    body: 'The candidate is emailed that the interview is cancelled.',
  },
];

interface Props {
  d: RecruitmentApplication;
  i: RecruitmentInterview;
  act: Act;
  /** Before the buttons. */
  beside: ReactNode;
}

/** Ends an interview that was arranged. */
export function CloseInterview({ d, i, act, beside }: Props) {
  const form = useForm(
    { outcome: '', nextStep: '' as InterviewAdvice | '' },
    { of: i.interviewId, once: true },
  );
  const { outcome, nextStep } = form.values;
  const closing = useStep({
    applicationId: d.applicationId,
    act,
    form,
    see: ({ interviews }, _: Closing) => {
      const now = interviews.find(({ interviewId }) => interviewId === i.interviewId);
      return now && { version: now.version };
    },
    call: ({ status, body }, { version }) =>
      recruitmentApi.closeInterview(i.interviewId, {
        status,
        outcome: body ? '' : outcome,
        recommendedNextStep: (!body && nextStep) || null,
        expectedVersion: version,
      }),
  });
  const asked = closing.opened?.choice;
  return (
    <>
      {i.status === 'SCHEDULED' && (
        <Row wrap gap={2}>
          {beside}
          {CLOSINGS.map((one) => (
            <Button
              key={one.status}
              size="sm"
              variant={one.variant}
              disabled={closing.busy}
              onPress={() => closing.open(one)}
            >
              {one.button}
            </Button>
          ))}
        </Row>
      )}
      <Outcome of={closing} tone="success" />
      <DecisionDialog
        of={closing}
        words={({ title, confirm, body, variant }) => ({
          title,
          body,
          confirmLabel: confirm,
          confirmVariant: variant === 'danger' ? 'danger' : 'primary',
        })}
        confirmDisabled={asked?.complete && !(isLongEnough(outcome, LEAST_OUTCOME) && nextStep)}
      >
        {asked && !asked.body && (
          <>
            <InternalNotice />
            <TextInput
              label="Outcome"
              multiline
              {...form.field('outcome')}
              error={asked.complete ? tooShort(outcome, LEAST_OUTCOME) : undefined}
            />
            <Select
              label="Recommended next step"
              options={INTERVIEW_RECOMMENDATIONS}
              {...form.choice('nextStep')}
            />
          </>
        )}
      </DecisionDialog>
    </>
  );
}
