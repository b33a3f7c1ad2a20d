import { useQuery } from '@tanstack/react-query';
import { SendOnEnter, Stack, Tabs } from '@vemora/ui';
import { useState } from 'react';
import type {
  RecruitmentCareersContent,
  RecruitmentCareersPage,
} from '../../../api/recruitment/recruitmentRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { recruitmentContent } from '../queries';
import { PageEditor } from './PageEditor';
import { PagePreview } from './PagePreview';
import { PageStatus } from './PageStatus';
import { useSaveDraft } from './useSaveDraft';

const VIEWS = [
  { key: 'edit', label: 'Edit' },
  { key: 'preview', label: 'Preview the draft' },
] as const;

/** The text of the public Careers page and of the privacy notice for candidates. */
export function CareersContent() {
  const content = useQuery(recruitmentContent());
  return (
    <RecruitmentRead of={content} what="the Careers page text" skeleton="detail">
      {(read) => <Page of={read} />}
    </RecruitmentRead>
  );
}

function Page({ of }: { of: RecruitmentCareersContent }) {
  const [view, setView] = useState<'edit' | 'preview'>('edit');
  const form = useForm<RecruitmentCareersPage>(of.draft);
  const save = useSaveDraft(of.version, form);
  return (
    <Stack gap={4}>
      <PageStatus of={of} changed={form.changed} save={save} />
      <Tabs accessibilityLabel="Careers page" tabs={VIEWS} active={view} onChange={setView} />
      {view === 'edit' ? (
        <SendOnEnter>
          <PageEditor form={form} editable={!save.busy} />
        </SendOnEnter>
      ) : (
        <PagePreview p={form.values} />
      )}
    </Stack>
  );
}
