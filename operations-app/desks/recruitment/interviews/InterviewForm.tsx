import {
  Button,
  Card,
  Grid,
  InlineAlert,
  Row,
  Section,
  Select,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  RecruitmentApplication,
  RecruitmentInterview,
} from '../../../api/recruitment/recruitmentRecords';
import { whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { Act } from '../applications/useAct';
import { workerOr } from '../common/recruitmentWords';
import { DATE_HINT, fromKampala, toKampala } from '../common/ugandaTime';
import { WorkerPicker } from '../common/WorkerPicker';
import { recruitmentApplication } from '../queries';
import { INTERVIEW_KINDS, namesOr } from './interviewWords';

interface Props {
  d: RecruitmentApplication;
  act: Act;
  /** The one to change; absent for a new one. */
  existing?: RecruitmentInterview;
  onDone: () => void;
}

const startOf = (existing?: Omit<RecruitmentInterview, 'status'>) => ({
  type: existing?.type ?? ('VIDEO' as const),
  at: toKampala(existing?.scheduledAt),
  minutes: String(existing?.durationMinutes ?? 45),
  instructions: existing?.candidateInstructions ?? '',
  notes: existing?.internalNotes ?? '',
  interviewers: existing?.interviewers ?? [],
});

/** Arranges an interview or changes one; the candidate is told. */
export function InterviewForm({ d, act, existing, onDone }: Props) {
  const form = useForm(startOf(existing), {
    of: d.applicationId,
    kinds: { minutes: whole },
    once: existing ? [] : true,
    // Whoever looks up when an interviewer is free finds the invitation as they left it.
    draft: existing ? undefined : 'invitation',
  });
  const giveUp = () => {
    form.reset();
    onDone();
  };
  const [problem, setProblem] = useState('');
  const { version } = existing ?? d;
  const { type, at, instructions, notes, interviewers } = form.values;

  const save = act.with({
    form,
    restsOn: existing
      ? asSeen(recruitmentApplication(d.applicationId), ({ interviews }) => {
          const now = interviews.find(({ interviewId }) => interviewId === existing.interviewId);
          return now && { status: now.status, ...startOf(now) };
        })
      : undefined,
  });
  const send = async () => {
    const scheduledAt = fromKampala(at);
    setProblem(scheduledAt ? '' : 'Enter the date and time as YYYY-MM-DD HH:MM.');
    if (!scheduledAt) return;
    const body = {
      type,
      scheduledAt,
      durationMinutes: form.toSend('minutes', 0),
      timezone: 'Africa/Kampala',
      candidateInstructions: instructions,
      internalNotes: notes,
      interviewerIds: interviewers.map(({ operatorId }) => operatorId),
      expectedVersion: version,
    };
    const saved = await save.run(() =>
      existing
        ? recruitmentApi.updateInterview(existing.interviewId, body)
        : recruitmentApi.scheduleInterview(d.applicationId, body),
    );
    if (saved) onDone();
  };

  return (
    <Card elevation="flat">
      <Section title={existing ? 'Change the interview' : 'Arrange an interview'}>
        <SendForm
          of={save}
          label={existing ? 'Save and tell the candidate' : 'Arrange and invite the candidate'}
          ready={form.readable}
          spins
          onSend={send}
          beside={
            <Button variant="secondary" disabled={save.busy} onPress={giveUp}>
              Cancel
            </Button>
          }
        >
          <Grid minColumnWidth={200}>
            <Select label="Kind" options={INTERVIEW_KINDS} {...form.choice('type')} />
            <TextInput label="Date and time" helperText={DATE_HINT} {...form.field('at')} />
            <TextInput label="Minutes" {...form.field('minutes')} />
          </Grid>
          <TextInput
            label="Where to come or how to join (emailed to the candidate)"
            helperText="The candidate receives this text, the kind of interview and the time. Do not put internal remarks here."
            multiline
            {...form.field('instructions')}
          />
          <TextInput
            label="Internal notes for the interviewers"
            helperText="Internal. The candidate never sees this."
            multiline
            {...form.field('notes')}
          />
          <ThemedText variant="subheading">
            Interviewers:{' '}
            {namesOr(
              interviewers.map(({ name }) => workerOr(name)),
              'none chosen',
            )}
          </ThemedText>
          {interviewers.length > 0 && (
            <Row wrap gap={2}>
              {interviewers.map(({ operatorId, name }) => (
                <Button
                  key={operatorId}
                  size="sm"
                  variant="secondary"
                  disabled={save.busy}
                  onPress={() =>
                    form.set({
                      interviewers: interviewers.filter((one) => one.operatorId !== operatorId),
                    })
                  }
                >
                  {`Remove ${workerOr(name)}`}
                </Button>
              ))}
            </Row>
          )}
          <WorkerPicker
            label="Add an interviewer"
            exclude={interviewers.map(({ operatorId }) => operatorId)}
            onPick={(worker) => form.set({ interviewers: [...interviewers, worker] })}
            editable={!save.busy}
          />
          <ThemedText variant="bodySmall" tone="muted">
            An interviewer can open this application and its documents, and gives their own
            feedback. They do not see other interviewers' feedback.
          </ThemedText>
          {problem !== '' && <InlineAlert tone="alert">{problem}</InlineAlert>}
        </SendForm>
      </Section>
    </Card>
  );
}
