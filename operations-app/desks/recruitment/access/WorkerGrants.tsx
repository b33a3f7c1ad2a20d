import { Button, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import type { ComponentProps } from 'react';
import type {
  RecruitmentAccessList,
  RecruitmentGrant,
} from '../../../api/recruitment/recruitmentRecords';
import { RecordList } from '../../../desk-kit/layout/RecordList';

/** A permission with the name of its holder. */
export type GrantOfWorker = RecruitmentGrant & { name: string };

interface Props {
  of: RecruitmentAccessList['workers'][number];
  disabled: boolean;
  /** What a removal came to, where the permission stood. */
  told: ComponentProps<typeof RecordList>['told'];
  onRemove: (grant: GrantOfWorker) => void;
}

/** What one worker may do in recruitment. */
export function WorkerGrants({
  of: { name, isYou, status, grants },
  disabled,
  told,
  onRemove,
}: Props) {
  return (
    <Card padding="sm">
      <Stack gap={1}>
        <ThemedText variant="subheading">
          {name}
          {isYou && ' (you)'}
          {status !== 'ACTIVE' && ` · ${status.toLowerCase()}: access not usable`}
        </ThemedText>
        <RecordList plain of={grants} rowKey="grantId" told={told}>
          {(grant) => (
            <Row gap={2} justify="space-between">
              <ThemedText variant="bodySmall" style={{ flexShrink: 1, minWidth: 0 }}>
                {`${grant.label} · given by ${grant.grantedBy || 'a worker'} on ${formatDateTime(
                  grant.grantedAt,
                )}`}
              </ThemedText>
              <Button
                variant="secondary"
                size="sm"
                disabled={disabled}
                accessibilityLabel={`Remove "${grant.label}" from ${name}`}
                onPress={() => onRemove({ ...grant, name })}
              >
                Remove
              </Button>
            </Row>
          )}
        </RecordList>
      </Stack>
    </Card>
  );
}
