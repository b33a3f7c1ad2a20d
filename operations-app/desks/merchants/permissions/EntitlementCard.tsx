import { Button, Card, Row, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type {
  AssetEntitlement,
  AssetVertical,
  EntitlementDecision,
} from '../../../api/merchants/merchantTools';
import { ToggleButtons } from '../../../desk-kit/form/ToggleButtons';
import { lowerCode } from '../../../desk-kit/words';
import { PermissionHistory } from './PermissionHistory';

interface VerticalWords {
  name: string;
  /** Under which name the roles are stored and sent. */
  roles: 'motorsRoles' | 'propertyRoles';
  options: readonly { value: string; label: string }[];
}

const VERTICALS: Readonly<Record<AssetVertical, VerticalWords>> = {
  MOTORS: {
    name: 'Vemora Motors',
    roles: 'motorsRoles',
    options: [
      { value: 'DEALER', label: 'Vehicle Dealer' },
      { value: 'BROKER', label: 'Vehicle Broker' },
    ],
  },
  PROPERTY: {
    name: 'Vemora Property',
    roles: 'propertyRoles',
    options: [
      { value: 'AGENT', label: 'Property Agent' },
      { value: 'DEVELOPER', label: 'Property Developer' },
    ],
  },
};

const AGAINST = [
  { status: 'DENIED', label: 'Deny' },
  { status: 'SUSPENDED', label: 'Suspend' },
  { status: 'REVOKED', label: 'Revoke' },
] as const;

interface Props {
  of: AssetEntitlement;
  /** What the worker has made of the roles, as long as they were not saved. */
  editedRoles?: string[];
  onEditRoles: (roles: string[]) => void;
  /** A reason was given. */
  explained: boolean;
  busy: boolean;
  /** How the last decision ended, behind the buttons. */
  outcome: ReactNode;
  onDecide: (decision: Omit<EntitlementDecision, 'reason'>) => void;
}

/** What one merchant may do on one of the markets for vehicles and property. */
export function EntitlementCard({
  of: entitlement,
  editedRoles,
  onEditRoles,
  explained,
  busy,
  outcome,
  onDecide,
}: Props) {
  const { vertical, status, version = null, listings, history } = entitlement;
  const words = VERTICALS[vertical] ?? VERTICALS.PROPERTY;
  const roles = editedRoles ?? entitlement[words.roles] ?? [];
  const decision = { vertical, expectedVersion: version };
  return (
    <Card padding="sm">
      <Stack gap={2}>
        <ThemedText variant="subheading">{`${words.name}: ${lowerCode(status)}`}</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          {listings?.map(({ count, state }) => `${count} ${state.toLowerCase()}`).join(', ') ||
            'No listings'}
        </ThemedText>
        <ToggleButtons
          label={`Roles on ${words.name}`}
          options={words.options}
          value={roles}
          onValueChange={onEditRoles}
        />
        <Row wrap gap={2}>
          <Button
            size="sm"
            disabled={!explained || busy || roles.length === 0}
            onPress={() =>
              onDecide({ ...decision, status: 'ACTIVE', confirm: true, [words.roles]: roles })
            }
          >
            {status === 'ACTIVE' ? 'Save approval' : 'Approve'}
          </Button>
          {AGAINST.map((against) => (
            <Button
              key={against.status}
              variant="secondary"
              size="sm"
              disabled={!explained || busy}
              onPress={() => onDecide({ ...decision, status: against.status, confirm: false })}
            >
              {against.label}
            </Button>
          ))}
          {outcome}
        </Row>
        <PermissionHistory of={history} />
      </Stack>
    </Card>
  );
}
