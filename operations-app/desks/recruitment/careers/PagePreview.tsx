import { Card, InlineAlert, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentCareersPage } from '../../../api/recruitment/recruitmentRecords';
import { PreviewSection } from '../common/PreviewSection';

/** How the Careers page will read with this text. */
export const PagePreview = ({ p }: { p: RecruitmentCareersPage }) => (
  <Card>
    <Stack gap={3}>
      <InlineAlert title="Private preview">
        How the Careers page will read. A section with no text is not shown on the website.
      </InlineAlert>
      <ThemedText variant="title" accessibilityRole="header">
        {p.heroHeading}
      </ThemedText>
      <ThemedText>{p.heroText}</ThemedText>
      <PreviewSection title={p.aboutHeading || 'What we do'} lines={[p.aboutText]} />
      <PreviewSection title={p.cultureHeading || 'Working at Vemora'} lines={[p.cultureText]} />
      <PreviewSection
        title="Benefits"
        lines={p.benefits.map((benefit) => `• ${benefit.title}: ${benefit.text ?? ''}`)}
      />
      <PreviewSection
        title={p.processHeading || 'How applying works'}
        lines={p.processSteps.map(
          (step, place) => `${place + 1}. ${step.title}: ${step.text ?? ''}`,
        )}
      />
      {p.faq.length > 0 && (
        <Stack gap={2}>
          <ThemedText variant="subheading" accessibilityRole="header">
            Questions about applying
          </ThemedText>
          {p.faq.map(({ question, answer }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: new questions are alike, and hold nothing
            <Stack key={place} gap={0}>
              <ThemedText variant="label">{question}</ThemedText>
              <ThemedText>{answer}</ThemedText>
            </Stack>
          ))}
        </Stack>
      )}
      <PreviewSection title="Contact" lines={[p.contactText]} />
      <PreviewSection
        title={p.privacyNoticeTitle || 'Recruitment privacy notice'}
        lines={[p.privacyNoticeBody]}
      />
    </Stack>
  </Card>
);
