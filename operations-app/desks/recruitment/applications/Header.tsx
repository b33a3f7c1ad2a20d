import { Card, formatDateTime, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { joined } from '../../../desk-kit/words';
import { StatusBadge } from '../common/StatusBadge';
import { Moves } from './Moves';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

/** Who applied for what, how far it has come, and the steps that are open now. */
export function Header({ d, act }: Props) {
  const { candidate, viewing, possibleDuplicate, personalDataRemovedAt } = d;
  return (
    <Card>
      <Stack gap={3}>
        <Stack gap={1}>
          <Row wrap gap={2}>
            <ThemedText variant="heading" style={{ flexShrink: 1, minWidth: 0 }}>
              {candidate.fullName}
            </ThemedText>
            <StatusBadge status={d.status} label={d.statusLabel} />
          </Row>
          <ThemedText variant="bodySmall" tone="muted" selectable>
            {joined(
              `Reference ${d.reference}`,
              d.vacancy?.title || 'Vacancy',
              `received ${formatDateTime(d.submittedAt)}`,
            )}
          </ThemedText>
          {d.nextAction && <ThemedText variant="subheading">Next: {d.nextAction}</ThemedText>}
        </Stack>
        {viewing.viaAssignment && (
          <InlineAlert>
            You see this application because you are named on it as a reviewer or interviewer.
          </InlineAlert>
        )}
        {viewing.viaApproval && (
          <InlineAlert>
            You see this application because a hiring recommendation was made for it.
          </InlineAlert>
        )}
        {possibleDuplicate && (
          <InlineAlert tone="warning">
            The same email address also applied to this vacancy earlier (reference{' '}
            {possibleDuplicate.reference}). Both applications are kept; decide which one to take
            forward.
          </InlineAlert>
        )}
        {personalDataRemovedAt && (
          <InlineAlert>
            The personal details and documents were removed on{' '}
            {formatDateTime(personalDataRemovedAt)} (retention). The outcome and history are kept.
          </InlineAlert>
        )}
        <Moves d={d} act={act} />
      </Stack>
    </Card>
  );
}
