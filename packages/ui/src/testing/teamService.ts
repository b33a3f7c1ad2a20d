import type { ManageUsersApi, TeamUser } from '../team/teamUser';

export const TEAM_ROLES = [
  { value: 'OWNER', label: 'Owner' },
  { value: 'CASHIER', label: 'Cashier' },
];

/** A partner's team in small. */
export function teamService() {
  let users: TeamUser[] = [
    { id: 'grace', name: 'Grace Namuli', phone: '+256701234567', role: 'OWNER', status: 'ACTIVE' },
    { id: 'david', name: 'David Okello', phone: '+256702345678', role: 'COOK', status: 'INVITED' },
  ];
  const api: ManageUsersApi = {
    list: async () => users,
    add: async (user) => {
      if (users.some(({ phone }) => phone === user.phone)) {
        throw new Error('Somebody in your team has this phone number.');
      }
      users = [...users, { ...user, id: `user-${users.length}`, status: 'ACTIVE' }];
    },
    update: async (id, change) => {
      users = users.map((user) => (user.id === id ? { ...user, ...change } : user));
    },
    remove: async (id) => {
      users = users.filter((user) => user.id !== id);
    },
  };
  return api;
}
