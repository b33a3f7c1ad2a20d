import { Badge, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import type { AdvertisingBilling } from '../../../api/settings/advertisingBilling';
import { orDash } from '../../../desk-kit/words';

interface Props {
  billing: AdvertisingBilling;
}

export function BillingStatus({ billing: { active, switchOn, missing, policy } }: Props) {
  return (
    <Card>
      <Stack gap={2}>
        <Row wrap gap={2}>
          <ThemedText variant="heading">Billing status</ThemedText>
          <Badge tone={active ? 'healthy' : 'alert'}>{active ? 'ACTIVE' : 'OFF'}</Badge>
        </Row>
        <ThemedText tone="muted">
          {`Server switch (ADVERTISING_BILLING_ENABLED): ${switchOn ? 'on' : 'off'}`}
        </ThemedText>
        {missing.length > 0 && (
          <ThemedText>{`Decisions missing: ${missing.join(', ')}`}</ThemedText>
        )}
        {policy && (
          <ThemedText>
            {`Current version from ${formatDateTime(policy.effective_from)} by ${orDash(policy.set_by_operator_id)}`}
          </ThemedText>
        )}
      </Stack>
    </Card>
  );
}
