/*
 * Shows the people of a team below a form for adding another, and sends what is changed to the
 * service that the host passes in. One managed list holds the people, the error and the busy flag;
 * the form and the cards hand their actions up to be run through it. Role changes go through
 * actMeanwhile, so they can be made while an addition is pending, and the other actions go through
 * act. Typed text lives in the form until the service has taken the user.
 */
import { useState } from 'react';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { Select, type SelectOption } from '../components/Select';
import { SendOnEnter } from '../components/SendOnEnter';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Stack } from '../layout/Arrange';
import { useManagedList } from '../states/useManagedList';
import type { ManageUsersApi } from './teamUser';
import { UserCard } from './UserCard';

export type { ManageUsersApi, TeamUser } from './teamUser';

export interface ManageUsersProps {
  api: ManageUsersApi;
  roles: readonly SelectOption[];
  /** Preselected for a new user. */
  defaultRole: string;
  /** The person at the screen, who can't suspend or remove themselves. */
  currentUserId: string;
}

/** Who works in a partner's team, and as what. */
export function ManageUsers({ api, roles, defaultRole, currentUserId }: ManageUsersProps) {
  // Having no items means that the list has not been read, which shows Loading… or Try again
  // below; an empty list shows neither.
  const team = useManagedList(api, { unread: 'Could not load users' });
  return (
    <Stack gap={3}>
      {team.error && <InlineAlert tone="alert">{team.error}</InlineAlert>}
      <AddUser
        roles={roles}
        defaultRole={defaultRole}
        busy={team.busy}
        onAdd={(user, onAdded) =>
          team.act(async () => {
            // A refusal throws here, so onAdded is skipped and the form keeps its text for another
            // try.
            await api.add(user);
            onAdded();
          })
        }
      />
      {!team.items && !team.error && <ThemedText tone="muted">Loading…</ThemedText>}
      {!team.items && team.error && (
        <Button variant="secondary" loading={team.busy} onPress={() => team.act(async () => {})}>
          Try again
        </Button>
      )}
      {team.items?.map((user) => (
        <UserCard
          key={user.id}
          user={user}
          roles={roles}
          isSelf={user.id === currentUserId}
          busy={team.busy}
          onRole={(role) => team.actMeanwhile(() => api.update(user.id, { role }))}
          onStatus={(status) => team.act(() => api.update(user.id, { status }))}
          onRemove={() => team.act(() => api.remove(user.id))}
        />
      ))}
    </Stack>
  );
}

type NewUser = Parameters<ManageUsersApi['add']>[0];

interface AddUserProps extends Pick<ManageUsersProps, 'roles' | 'defaultRole'> {
  busy: boolean;
  onAdd: (user: NewUser, onAdded: () => void) => void;
}

function AddUser({ roles, defaultRole, busy, onAdd }: AddUserProps) {
  // Made anew on each render, but useState takes only the first as its start; clear returns to it
  // later.
  const empty: NewUser = { name: '', phone: '', role: defaultRole };
  const [typed, setTyped] = useState(empty);
  const name = typed.name.trim();
  const phone = typed.phone.trim();
  // Merges into the current state, not into the one this render saw, so two quick changes to
  // different fields both last.
  const type = (change: Partial<NewUser>) => setTyped((current) => ({ ...current, ...change }));
  // What was typed since belongs to the next user.
  const clear = () => setTyped((current) => (current === typed ? empty : current));
  // Enter is held to the same condition as the button, since onSend is undefined while this is
  // false.
  const mayAdd = !busy && name !== '' && phone !== '';
  // The clear passed on belongs to the render that sent the user, so it compares with the very
  // object that was sent. If "Amina" is changed to "Joan" before the answer comes, the state is
  // another object and "Joan" stays.
  const add = () => onAdd({ name, phone, role: typed.role }, clear);
  return (
    <Card>
      <SendOnEnter onSend={mayAdd ? add : undefined}>
        <Stack gap={3}>
          <ThemedText variant="heading">Add a user</ThemedText>
          <TextInput
            label="Name"
            autoCapitalize="words"
            value={typed.name}
            onChangeText={(text) => type({ name: text })}
            testID="manage-users-name"
          />
          <TextInput
            label="Phone number"
            keyboardType="phone-pad"
            value={typed.phone}
            onChangeText={(text) => type({ phone: text })}
            testID="manage-users-phone"
          />
          <Select
            label="Role"
            options={roles}
            value={typed.role}
            onValueChange={(role) => type({ role })}
            testID="manage-users-role"
          />
          <Button disabled={!mayAdd} onPress={add} testID="manage-users-add">
            Add user
          </Button>
        </Stack>
      </SendOnEnter>
    </Card>
  );
}
