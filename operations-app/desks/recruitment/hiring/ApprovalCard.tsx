import { Badge, Button, formatDateTime, ThemedText, type Tone } from '@vemora/ui';
import type { RecruitmentApprovalRow } from '../../../api/recruitment/recruitmentRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { countOf, joined } from '../../../desk-kit/words';
import type { ApplicationLinks } from '../common/tabProps';
import { approvalStatusLabel } from './hiringWords';

interface Props extends Pick<ApplicationLinks, 'linkTo'> {
  r: RecruitmentApprovalRow;
  /** What the button says. */
  action: string;
}

const TONES: Readonly<Record<string, Tone>> = { PENDING: 'warning', APPROVED: 'success' };

export function ApprovalCard({ r, linkTo, action }: Props) {
  const waited = r.waitingDays ?? 0;
  return (
    <ListEntry>
      <RecordLine
        title={joined(r.candidateName, r.vacancyTitle)}
        mark={<Badge tone={TONES[r.status] ?? 'neutral'}>{approvalStatusLabel(r.status)}</Badge>}
        lines={[
          joined(
            `Reference ${r.reference}`,
            r.department,
            `recommended by ${r.recommendedBy || 'a worker'} on ${formatDateTime(r.recommendedAt)}`,
          ),
          r.decidedAt && `Decided by ${r.decidedBy || 'the CEO'} on ${formatDateTime(r.decidedAt)}`,
        ]}
        actions={
          <Button
            size="sm"
            accessibilityLabel={`${action}: ${r.candidateName}, ${r.vacancyTitle}`}
            {...linkTo(r.applicationId)}
          >
            {action}
          </Button>
        }
      >
        {waited > 0 && <ThemedText variant="label">Waiting {countOf(waited, 'day')}</ThemedText>}
      </RecordLine>
    </ListEntry>
  );
}
