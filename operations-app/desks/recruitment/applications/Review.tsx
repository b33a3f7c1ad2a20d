import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { InternalNotice } from './InternalNotice';
import { Notes } from './Notes';
import { Reviewers } from './Reviewers';
import { Screening } from './Screening';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

/** What staff think of the candidate, and who is asked. */
export const Review = ({ d, act }: Props) => (
  <Stack gap={4}>
    <Reviewers d={d} />
    {(d.screeningResult != null || d.can.recordScreening) && <Screening d={d} act={act} />}
    {!!d.declineReason && (
      <Card>
        <Section title="Reason for the decision">
          <InternalNotice />
          <ThemedText>{d.declineReason}</ThemedText>
        </Section>
      </Card>
    )}
    {d.can.seeNotes && <Notes d={d} act={act} />}
  </Stack>
);
