/*
 * Draws one person of a team and turns what is pressed or chosen into calls of the parent's
 * handlers. It keeps no state, so a change appears only once the parent passes a changed user. The
 * person at the screen gets no buttons to suspend or remove, but can still choose a role.
 */
import { Badge } from '../components/Badge';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { Select, type SelectOption } from '../components/Select';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import type { TeamUser } from './teamUser';

interface Props {
  user: TeamUser;
  roles: readonly SelectOption[];
  isSelf: boolean;
  /**
   * Disables the status and remove buttons but not the role, which may change while another action
   * runs.
   */
  busy: boolean;
  onRole: (role: string) => void;
  onStatus: (status: 'ACTIVE' | 'SUSPENDED') => void;
  onRemove: () => void;
}

/** One member of a team. */
export function UserCard({ user, roles, isSelf, busy, onRole, onStatus, onRemove }: Props) {
  // Any other status, not just SUSPENDED, shows as Suspended and offers Reactivate.
  const isActive = user.status === 'ACTIVE';
  return (
    <Card testID={`manage-users-row-${user.id}`}>
      <Stack gap={3}>
        <Stack gap={1}>
          <Row wrap gap={2}>
            <ThemedText variant="subheading">{user.name}</ThemedText>
            <Badge tone={isActive ? 'healthy' : 'alert'}>{isActive ? 'Active' : 'Suspended'}</Badge>
            <Badge>{roles.find(({ value }) => value === user.role)?.label ?? user.role}</Badge>
            {isSelf && <Badge>You</Badge>}
          </Row>
          <ThemedText variant="bodySmall" tone="muted">
            {user.phone}
          </ThemedText>
        </Stack>
        <Select
          label={`Role of ${user.name}`}
          hideLabel
          options={roles}
          value={user.role}
          onValueChange={(role) => {
            // Choosing the present role again would otherwise send an update that changes nothing.
            if (role !== user.role) onRole(role);
          }}
        />
        {!isSelf && (
          <Row wrap gap={2}>
            <Button
              size="sm"
              variant="secondary"
              disabled={busy}
              onPress={() => onStatus(isActive ? 'SUSPENDED' : 'ACTIVE')}
            >
              {isActive ? 'Suspend' : 'Reactivate'}
            </Button>
            <Button size="sm" variant="danger" disabled={busy} onPress={onRemove}>
              Remove
            </Button>
          </Row>
        )}
      </Stack>
    </Card>
  );
}
