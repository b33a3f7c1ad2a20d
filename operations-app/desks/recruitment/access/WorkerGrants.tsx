import { Button, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentAccessList } from '../../../api/recruitment/recruitmentRecords';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import type { HeldGrant } from './useAccessWrites';

interface Props {
  of: RecruitmentAccessList['workers'][number];
  onRemove: (grant: HeldGrant) => void;
  disabled: boolean;
}

/** What one worker may do in recruitment. */
export const WorkerGrants = ({
  of: { name, isYou, status, grants },
  onRemove,
  disabled,
}: Props) => (
  <Card padding="sm">
    <Stack gap={1}>
      <ThemedText variant="subheading">
        {name}
        {isYou && ' (you)'}
        {status !== 'ACTIVE' && ` · ${status.toLowerCase()}: access not usable`}
      </ThemedText>
      <RecordList plain of={grants} rowKey="grantId">
        {({ grantId, label, grantedBy, grantedAt }) => (
          <Row gap={2} justify="space-between">
            <ThemedText variant="bodySmall" style={{ flexShrink: 1, minWidth: 0 }}>
              {`${label} · given by ${grantedBy || 'a worker'} on ${formatDateTime(grantedAt)}`}
            </ThemedText>
            <Button
              variant="secondary"
              size="sm"
              disabled={disabled}
              accessibilityLabel={`Remove "${label}" from ${name}`}
              onPress={() => onRemove({ grantId, label, name })}
            >
              Remove
            </Button>
          </Row>
        )}
      </RecordList>
    </Stack>
  </Card>
);
