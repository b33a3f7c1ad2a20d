import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { type Decision, useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { recruitmentApplication } from '../queries';
import type { Act } from './useAct';
import { useApplicationWrites } from './useApplicationWrites';

interface Options<Seen, Choice> {
  applicationId: string;
  act: Act;
  /** What the step rests on. */
  see: (record: RecruitmentApplication, choice: Choice) => Seen | undefined;
  /** Makes the call, on what was seen when the dialog opened. */
  call: (choice: Choice, seen: Seen) => Promise<RecruitmentApplication>;
  /** What is typed for it in its dialog. */
  form: SentForm;
}

/** A step of an application that is confirmed in a dialog. */
export function useStep<Seen, Choice>({
  applicationId,
  act,
  see,
  call,
  form,
}: Options<Seen, Choice>): Decision<RecruitmentApplication, Choice> & { isSending: boolean } {
  const { every, answered } = useApplicationWrites(applicationId);
  const step = useDecision({
    ...every,
    form: asAtPress(form),
    read: recruitmentApplication(applicationId),
    see,
    send: ({ choice, seen }) => answered(() => call(choice, seen)),
  });
  // A panel's write may still be on its way.
  return { ...step, isSending: step.busy, busy: act.busy || step.busy };
}
