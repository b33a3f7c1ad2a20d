export interface TeamUser {
  id: string;
  name: string;
  phone: string;
  role: string;
  /** Everybody but "ACTIVE" is suspended. */
  status: string;
}

/** How a host reaches its own team. A failure is shown with its message. */
export interface ManageUsersApi {
  list: () => Promise<TeamUser[]>;
  add: (user: Pick<TeamUser, 'name' | 'phone' | 'role'>) => Promise<unknown>;
  update: (
    userId: string,
    change: { role: string } | { status: 'ACTIVE' | 'SUSPENDED' },
  ) => Promise<unknown>;
  remove: (userId: string) => Promise<unknown>;
}
