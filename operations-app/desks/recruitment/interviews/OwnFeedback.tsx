import { Select, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  InterviewAdvice,
  RecruitmentInterview,
} from '../../../api/recruitment/recruitmentRecords';
import { atLeast, decimal, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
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
      comments: mine?.comments ?? '',
    },
    { kinds: { recommendation: needed(), rating: decimal, comments: atLeast(10) } },
  );
  const { recommendation, comments } = form.values;
  const write = act.with({ form });
  const save = () =>
    recommendation &&
    write.run(() =>
      recruitmentApi.feedback(i.interviewId, {
        recommendation,
        rating: form.toSend('rating', null),
        comments,
      }),
    );
  return (
    <SendForm of={write} label="Save my feedback" onSend={save}>
      <ThemedText variant="subheading">
        {mine ? 'Change your feedback' : 'Your feedback'}
      </ThemedText>
      <InternalNotice />
      <Select
        label="Your recommendation"
        options={INTERVIEW_RECOMMENDATIONS}
        disabled={act.busy}
        {...form.choice('recommendation')}
      />
      <TextInput
        label="Rating 1 to 5 (optional)"
        editable={!act.busy}
        {...form.field('rating')}
        keyboardType="numeric"
      />
      <TextInput label="Comments" multiline editable={!act.busy} {...form.field('comments')} />
    </SendForm>
  );
}
