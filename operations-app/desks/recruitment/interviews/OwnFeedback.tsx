import { Select, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  InterviewAdvice,
  RecruitmentInterview,
} from '../../../api/recruitment/recruitmentRecords';
import { atLeast, decimal, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { InternalNotice } from '../applications/InternalNotice';
import type { Act } from '../applications/useAct';
import { INTERVIEW_RECOMMENDATIONS } from './interviewWords';

interface Props {
  i: RecruitmentInterview;
  act: Act;
}

/** What the signed-in interviewer thinks of the candidate. */
export function OwnFeedback({ i, act }: Props) {
  const mine = i.feedback.find((entry) => entry.mine);
  const form = useForm(
    {
      recommendation: mine?.recommendation ?? ('' as InterviewAdvice | ''),
      rating: String(mine?.rating ?? ''),
    },
    { kinds: { recommendation: needed(), rating: decimal } },
  );
  // Written during the interview, and so kept beyond this screen.
  const said = useForm(
    { comments: mine?.comments ?? '' },
    { of: i.interviewId, kinds: { comments: atLeast(10) }, draft: 'feedback' },
  );
  const save = act.with({ form: sentTogether(form, said) });
  const send = () =>
    save.run(() =>
      recruitmentApi.feedback(i.interviewId, {
        recommendation: form.toSend('recommendation') as InterviewAdvice,
        rating: form.toSend('rating', null),
        comments: said.values.comments,
      }),
    );
  return (
    <SendForm of={save} label="Save my feedback" tone="success" onSend={send}>
      <ThemedText variant="subheading">
        {mine ? 'Change your feedback' : 'Your feedback'}
      </ThemedText>
      <InternalNotice />
      <Select
        label="Your recommendation"
        options={INTERVIEW_RECOMMENDATIONS}
        {...form.choice('recommendation')}
      />
      <TextInput
        label="Rating 1 to 5 (optional)"
        {...form.field('rating')}
        keyboardType="numeric"
      />
      <TextInput label="Comments" multiline {...said.field('comments')} />
    </SendForm>
  );
}
