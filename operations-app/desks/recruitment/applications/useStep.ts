import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { type Decision, useDecision } from '../../../desk-kit/decide/useDecision';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { recruitmentApplication } from '../queries';
import { useApplicationWrites } from './useApplicationWrites';

interface Options<Seen, Choice> {
  applicationId: string;
  /** What the step rests on. */
  see: (record: RecruitmentApplication, choice: Choice) => Seen | undefined;
  /** Makes the call, on what was seen when the dialog opened. */
  call: (choice: Choice, seen: Seen) => Promise<RecruitmentApplication>;
  /** What is typed for it in its dialog. */
  form: SentForm;
  /** What is said after a success; by default the application's new status. */
  done?: (choice: Choice) => string;
}

/** A step of an application that is confirmed in a dialog. */
export function useStep<Seen, Choice>({
  applicationId,
  see,
  call,
  form,
  done,
}: Options<Seen, Choice>): Decision<RecruitmentApplication, Choice> {
  const { every, answered } = useApplicationWrites(applicationId);
  return useDecision({
    ...every,
    form,
    read: recruitmentApplication(applicationId),
    see,
    send: ({ choice, seen }) => answered(() => call(choice, seen)),
    done: ({ statusLabel }, { choice }) =>
      done?.(choice) ?? `Saved. The application is now "${statusLabel}".`,
  });
}
