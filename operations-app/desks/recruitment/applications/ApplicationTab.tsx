import { Card, formatDateTime, Section, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { orDash } from '../../../desk-kit/words';

type Responses = RecruitmentApplication['responses'];

const BLOCKS: readonly [name: Exclude<keyof Responses, 'answers'>, title: string][] = [
  ['experience', 'Relevant work experience'],
  ['education', 'Education and qualifications'],
  ['skills', 'Skills'],
  ['coverLetter', 'Why they want this position'],
];

interface BlockProps {
  title: string;
  text?: string | null;
}

const Block = ({ title, text }: BlockProps) => (
  <Stack gap={0}>
    <ThemedText variant="subheading">{title}</ThemedText>
    <ThemedText>{text}</ThemedText>
  </Stack>
);

/** What the candidate wrote, and the job as they read it. */
export function ApplicationTab({ d }: { d: RecruitmentApplication }) {
  const { candidate, privacy, attribution, responses, appliedTo, personalDataRemovedAt } = d;
  const written = BLOCKS.filter(([name]) => responses[name]);
  return (
    <Stack gap={4}>
      <Card>
        <Section title="Candidate">
          <Stack gap={1}>
            <ThemedText selectable>Email: {candidate.email || '—'}</ThemedText>
            <ThemedText selectable>Phone: {candidate.phone || '—'}</ThemedText>
            <ThemedText>Lives in: {candidate.location || '—'}</ThemedText>
            <ThemedText variant="bodySmall" tone="muted">
              Privacy notice {privacy.noticeVersion} confirmed on{' '}
              {formatDateTime(privacy.acknowledgedAt)}
            </ThemedText>
            {attribution && (
              <ThemedText variant="bodySmall" tone="muted">
                Came from:{' '}
                {Object.entries(attribution)
                  .map(([name, value]) => `${name} ${orDash(value)}`)
                  .join(', ')}
              </ThemedText>
            )}
          </Stack>
        </Section>
      </Card>
      <Card>
        <Section title="Qualifications and experience">
          {written.map(([name, title]) => (
            <Block key={name} title={title} text={responses[name]} />
          ))}
          {written.length === 0 && <ThemedText tone="muted">—</ThemedText>}
        </Section>
      </Card>
      <Card>
        <Section title="Screening answers">
          {responses.answers.map(({ id, question, answer }) => (
            <Block key={id} title={question} text={answer || 'No answer'} />
          ))}
          {responses.answers.length === 0 && (
            <ThemedText tone="muted">
              {/* Removed answers don't tell what was asked. */}
              {personalDataRemovedAt ? '—' : 'This vacancy asked no screening questions.'}
            </ThemedText>
          )}
        </Section>
      </Card>
      {appliedTo && <JobThen of={appliedTo} />}
    </Stack>
  );
}

function JobThen({
  of: { versionNo, publishedAt, content },
}: {
  of: NonNullable<RecruitmentApplication['appliedTo']>;
}) {
  const points = [...(content.responsibilities ?? []), ...(content.requiredQualifications ?? [])];
  return (
    <Card>
      <Section
        title="The job as they applied to it"
        description={`Version ${versionNo}, published ${formatDateTime(publishedAt)}. Later edits to the vacancy do not change this.`}
        collapsible
        defaultOpen={false}
      >
        <ThemedText variant="subheading">{content.title}</ThemedText>
        {content.description && <ThemedText>{content.description}</ThemedText>}
        {points.length > 0 && (
          <ThemedText>{points.map((point) => `• ${point}`).join('\n')}</ThemedText>
        )}
      </Section>
    </Card>
  );
}
