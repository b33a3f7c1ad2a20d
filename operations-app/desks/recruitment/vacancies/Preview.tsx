import { Card, InlineAlert, Stack, ThemedText } from '@vemora/ui';
import type {
  RecruitmentScreeningQuestion,
  RecruitmentVacancyPreview,
} from '../../../api/recruitment/recruitmentRecords';
import { joined } from '../../../desk-kit/words';
import { PreviewSection } from '../common/PreviewSection';
import { when } from '../common/ugandaTime';

const bulleted = (entries: readonly string[]) => entries.map((entry) => `• ${entry}`);

const asked = (
  { question, required, options = [] }: RecruitmentScreeningQuestion,
  place: number,
): string =>
  `${place + 1}. ${question}${required ? ' (required)' : ''}${
    options.length > 0 ? ` — ${options.join(' / ')}` : ''
  }`;

/** How the public page of a vacancy will read. */
export function Preview({ p }: { p: RecruitmentVacancyPreview }) {
  const { compensation } = p;
  return (
    <Card>
      <Stack gap={3}>
        <InlineAlert title="Private preview">
          This is how the public page will read. It is visible only here, to staff. It is not a link
          you can share.
        </InlineAlert>
        <ThemedText variant="title" accessibilityRole="header">
          {p.title || 'Untitled vacancy'}
        </ThemedText>
        <ThemedText tone="muted">
          {joined(p.department, p.location, p.employmentTypeLabel, p.workArrangementLabel) ||
            'No details yet.'}
        </ThemedText>
        {p.closesAt && <ThemedText variant="subheading">Apply by {when(p.closesAt)}</ThemedText>}
        {compensation && (
          <ThemedText variant="subheading">
            Compensation: {compensation.currency}{' '}
            {[compensation.min, compensation.max].filter(Boolean).join(' to ')} per{' '}
            {compensation.periodLabel}
          </ThemedText>
        )}
        {p.summary && <ThemedText>{p.summary}</ThemedText>}
        <PreviewSection title="About the role" lines={[p.description]} />
        <PreviewSection title="Responsibilities" lines={bulleted(p.responsibilities)} />
        <PreviewSection title="What you need" lines={bulleted(p.requiredQualifications)} />
        <PreviewSection title="Good to have" lines={bulleted(p.preferredQualifications)} />
        <PreviewSection title="Experience" lines={[p.experience]} />
        <PreviewSection title="How to apply" lines={[p.applicationProcess]} />
        <PreviewSection
          title="Questions on the application form"
          lines={p.screeningQuestions.map(asked)}
        />
      </Stack>
    </Card>
  );
}
