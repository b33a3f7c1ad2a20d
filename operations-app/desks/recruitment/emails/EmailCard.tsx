import { Button, Card, formatDateTime } from '@vemora/ui';
import type { RecruitmentEmail } from '../../../api/recruitment/recruitmentRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { countOf, joined } from '../../../desk-kit/words';

interface Props {
  of: RecruitmentEmail;
  /** Absent where the worker may not send it again. */
  onRetry?: () => void;
  retrying: boolean;
  /** Another one is being sent again. */
  held: boolean;
}

export function EmailCard({ of, onRetry, retrying, held }: Props) {
  const waits = of.status !== 'SENT';
  return (
    <Card padding="sm">
      <RecordLine
        title={of.subject}
        lines={[
          joined(
            of.recipientKind === 'CANDIDATE' ? 'To the candidate' : 'To staff',
            of.to,
            `created ${formatDateTime(of.createdAt)}`,
            of.sentAt && `sent ${formatDateTime(of.sentAt)}`,
          ),
          waits &&
            joined(
              `Tried ${countOf(of.attempts, 'time')}`,
              of.lastError && `last problem: ${of.lastError}`,
              of.nextAttemptAt && `next try ${formatDateTime(of.nextAttemptAt)}`,
            ),
        ]}
        actions={
          waits &&
          onRetry && (
            <Button
              variant="secondary"
              size="sm"
              icon="refresh"
              loading={retrying}
              disabled={held}
              onPress={onRetry}
            >
              Send again now
            </Button>
          )
        }
      />
    </Card>
  );
}
