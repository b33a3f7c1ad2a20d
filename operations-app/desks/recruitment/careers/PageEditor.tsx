import { Card, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { RecruitmentCareersPage } from '../../../api/recruitment/recruitmentRecords';
import type { Form } from '../../../desk-kit/form/useForm';
import { Pairs } from './Pairs';

interface Props {
  form: Form<RecruitmentCareersPage, object>;
  editable: boolean;
}

/** The eight sections of the page. */
export function PageEditor({ form, editable }: Props) {
  const { field } = form;
  return (
    <Stack gap={4}>
      <Part title="Introduction">
        <TextInput label="Heading" {...field('heroHeading')} />
        <TextInput label="Supporting text" multiline {...field('heroText')} />
        <TextInput
          label="Button label"
          helperText="The button that takes visitors to the open positions."
          {...field('ctaLabel')}
        />
      </Part>
      <Part title="What we do">
        <TextInput label="Heading" {...field('aboutHeading')} />
        <TextInput label="Text" multiline {...field('aboutText')} />
      </Part>
      <Part title="Culture and working environment">
        <TextInput label="Heading" {...field('cultureHeading')} />
        <TextInput
          label="Text"
          helperText="Leave empty until approved text exists."
          multiline
          {...field('cultureText')}
        />
      </Part>
      <Part title="Benefits">
        <ThemedText variant="bodySmall" tone="muted">
          Only benefits Vemora has approved. Leave this empty otherwise.
        </ThemedText>
        <Pairs
          title="Benefits"
          aLabel="Benefit"
          bLabel="Description"
          max={12}
          editable={editable}
          value={form.rows('benefits').map((row) => ({
            ...row,
            a: row.field('title'),
            b: row.field('text'),
          }))}
          onAdd={() => form.add('benefits', { title: '', text: '' })}
        />
      </Part>
      <Part title="How applying works">
        <TextInput label="Heading" {...field('processHeading')} />
        <Pairs
          title="Steps"
          aLabel="Step"
          bLabel="What happens"
          max={8}
          editable={editable}
          value={form.rows('processSteps').map((row) => ({
            ...row,
            a: row.field('title'),
            b: row.field('text'),
          }))}
          onAdd={() => form.add('processSteps', { title: '', text: '' })}
        />
      </Part>
      <Part title="Questions and answers">
        <Pairs
          title="Recruitment questions"
          aLabel="Question"
          bLabel="Answer"
          max={30}
          editable={editable}
          value={form.rows('faq').map((row) => ({
            ...row,
            a: row.field('question'),
            b: row.field('answer'),
          }))}
          onAdd={() => form.add('faq', { question: '', answer: '' })}
        />
      </Part>
      <Part title="Contact and support">
        <TextInput
          label="Text"
          helperText="For example how to reach the recruitment team. The contact email itself is set in Settings."
          multiline
          {...field('contactText')}
        />
      </Part>
      <Part
        title="Recruitment privacy notice"
        description="Candidates must confirm they have read this before applying. No vacancy can be published until a notice is published. Have it reviewed by legal counsel."
      >
        <TextInput label="Title" {...field('privacyNoticeTitle')} />
        <TextInput
          label="Notice"
          helperText="When the published text changes, the notice gets a new version, and each application records the version the candidate confirmed."
          multiline
          {...field('privacyNoticeBody')}
        />
      </Part>
    </Stack>
  );
}

interface PartProps {
  title: string;
  description?: string;
  children: ReactNode;
}

const Part = ({ children, ...heading }: PartProps) => (
  <Card>
    <Section {...heading}>{children}</Section>
  </Card>
);
