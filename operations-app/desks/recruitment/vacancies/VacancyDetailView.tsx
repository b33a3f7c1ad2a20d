import { useQuery } from '@tanstack/react-query';
import { Card, formatDateTime, Row, Stack, Tabs, ThemedText } from '@vemora/ui';
import type {
  RecruitmentVacancy,
  RecruitmentVacancyDetail,
  RecruitmentVacancyOptions,
} from '../../../api/recruitment/recruitmentRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { countOf, joined } from '../../../desk-kit/words';
import { History } from '../common/History';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { SharePanel } from '../common/SharePanel';
import { when } from '../common/ugandaTime';
import { useChosenTab } from '../common/useChosenTab';
import { VacancyBadge } from '../common/VacancyBadge';
import { recruitmentVacancy } from '../queries';
import { BackToVacancies } from './BackToVacancies';
import { Editor } from './Editor';
import { Preview } from './Preview';
import { VacancyActions } from './VacancyActions';
import { toForm, type VacancyForm } from './vacancyForm';

interface Props {
  vacancyId: string;
  options: RecruitmentVacancyOptions;
  onClose: () => void;
}

const SECTIONS = [
  { key: 'details', label: 'Details' },
  { key: 'preview', label: 'Preview' },
  { key: 'share', label: 'Share' },
  { key: 'history', label: 'History' },
] as const;

/** One vacancy, with what can be done with it. */
export function VacancyDetailView({ vacancyId, options, onClose }: Props) {
  const read = useQuery(recruitmentVacancy(vacancyId));
  usePageTitle({ record: read.data?.vacancy.title });
  return (
    <Stack gap={4}>
      <BackToVacancies onPress={onClose} />
      <RecruitmentRead of={read} what="this vacancy" skeleton="detail">
        {(detail) => <Sections of={detail} options={options} />}
      </RecruitmentRead>
    </Stack>
  );
}

interface SectionsProps {
  of: RecruitmentVacancyDetail;
  options: RecruitmentVacancyOptions;
}

function Sections({ of: detail, options }: SectionsProps) {
  const { vacancy } = detail;
  const [section, setSection] = useChosenTab('section', SECTIONS);
  const form = useForm<VacancyForm>(toForm(vacancy), { of: vacancy.vacancyId });
  return (
    <Stack gap={4}>
      <Head of={vacancy} unsaved={form.changed} />
      <Tabs
        accessibilityLabel="Vacancy sections"
        tabs={SECTIONS}
        active={section}
        onChange={setSection}
      />
      <KeptWhileHidden shown={section === 'details'}>
        <Editor form={form} vacancy={vacancy} options={options} />
      </KeptWhileHidden>
      {section === 'preview' && <Preview p={vacancy.preview} />}
      {section === 'share' && <Share of={vacancy} />}
      {section === 'history' && (
        <Card>
          <History entries={detail.history} />
        </Card>
      )}
    </Stack>
  );
}

interface HeadProps {
  of: RecruitmentVacancy;
  /** Something is typed that isn't saved. */
  unsaved: boolean;
}

function Head({ of: vacancy, unsaved }: HeadProps) {
  const { updatedAt, updatedBy, closesAt, closeReason } = vacancy;
  return (
    <Card>
      <Stack gap={3}>
        <Stack gap={1}>
          <Row wrap gap={2}>
            <ThemedText
              variant="heading"
              accessibilityRole="header"
              style={{ flexShrink: 1, minWidth: 0 }}
            >
              {vacancy.title || 'Untitled vacancy'}
            </ThemedText>
            <VacancyBadge status={vacancy.status} />
          </Row>
          <ThemedText variant="bodySmall" tone="muted">
            {joined(
              countOf(vacancy.applicationCount, 'application'),
              `last changed ${formatDateTime(updatedAt)}${updatedBy ? ` by ${updatedBy}` : ''}`,
              closesAt && `closes ${when(closesAt)}`,
            )}
          </ThemedText>
          {closeReason && <ThemedText>Closed: {closeReason}</ThemedText>}
        </Stack>
        <VacancyActions of={vacancy} unsaved={unsaved} />
      </Stack>
    </Card>
  );
}

const Share = ({ of: vacancy }: { of: RecruitmentVacancy }) => (
  <SharePanel
    heading="Share job"
    title={vacancy.title || 'Untitled vacancy'}
    statusLine={<VacancyBadge status={vacancy.status} />}
    {...vacancy.share}
    campaignContent={vacancy.slug}
  />
);
