import { useQuery } from '@tanstack/react-query';
import { Card, formatDateTime, Row, Stack, Tabs, ThemedText } from '@vemora/ui';
import type {
  RecruitmentVacancyDetail,
  RecruitmentVacancyOptions,
} from '../../../api/recruitment/recruitmentRecords';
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
import { useVacancyMoves, type VacancyMoves } from './useVacancyMoves';
import { VacancyActions } from './VacancyActions';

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
  const moves = useVacancyMoves(vacancyId);
  const [section, setSection] = useChosenTab('section', SECTIONS);
  usePageTitle({ record: read.data?.vacancy.title });
  return (
    <Stack gap={4}>
      <BackToVacancies onPress={onClose} />
      <RecruitmentRead of={read} what="this vacancy" skeleton="detail">
        {(detail) => (
          <Stack gap={4}>
            <Head of={detail} moves={moves} />
            <Tabs
              accessibilityLabel="Vacancy sections"
              tabs={SECTIONS}
              active={section}
              onChange={setSection}
            />
            <KeptWhileHidden shown={section === 'details'}>
              <Editor detail={detail} options={options} onSend={moves.clear} />
            </KeptWhileHidden>
            {section === 'preview' && <Preview p={detail.vacancy.preview} />}
            {section === 'share' && <Share of={detail} />}
            {section === 'history' && (
              <Card>
                <History entries={detail.history} />
              </Card>
            )}
          </Stack>
        )}
      </RecruitmentRead>
    </Stack>
  );
}

interface HeadProps {
  of: RecruitmentVacancyDetail;
  moves: VacancyMoves;
}

function Head({ of: { vacancy }, moves }: HeadProps) {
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
        <VacancyActions of={vacancy} moves={moves} />
      </Stack>
    </Card>
  );
}

const Share = ({ of: { vacancy } }: { of: RecruitmentVacancyDetail }) => (
  <SharePanel
    heading="Share job"
    title={vacancy.title || 'Untitled vacancy'}
    statusLine={<VacancyBadge status={vacancy.status} />}
    {...vacancy.share}
    campaignContent={vacancy.slug}
  />
);
