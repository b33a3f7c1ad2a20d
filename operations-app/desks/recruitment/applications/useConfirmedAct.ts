import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { type Decision, useDecision } from '../../../desk-kit/decide/useDecision';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { recruitmentApplication } from '../queries';
import type { Act } from './useAct';

interface Options<Seen, Choice> {
  d: RecruitmentApplication;
  act: Act;
  /** What the step rests on. */
  see: (record: RecruitmentApplication, choice: Choice) => Seen | undefined;
  /** Makes the call, on what was seen when the dialog opened. */
  call: (choice: Choice, seen: Seen) => Promise<RecruitmentApplication>;
  /** What is typed for it in its dialog. */
  form: SentForm;
  /** For a step that takes the record as it is stored: see `useWrite`. */
  of?: string;
  /** After a success. */
  onDone?: () => void;
}

/** A step of an application that is confirmed in a dialog. How it ended is told by the workspace. */
export function useConfirmedAct<Seen, Choice>({
  d,
  act,
  see,
  call,
  form,
  of,
  onDone,
}: Options<Seen, Choice>): Decision<void, Choice> {
  const step = useDecision({
    read: recruitmentApplication(d.applicationId),
    see,
    of,
    // The write inside tells how it ended.
    done: null,
    send: async ({ choice, seen }) => {
      if (await act.with({ form }).run(() => call(choice, seen))) onDone?.();
    },
  });
  return {
    ...step,
    // Another panel's write may be on its way.
    busy: act.busy || step.busy,
    open: (choice) => {
      act.clear();
      step.open(choice);
    },
  };
}
