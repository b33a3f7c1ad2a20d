import { get, path, post } from '../request';

export interface AdminGrant {
  grant_id: string;
  operator_id: string;
  granted_at: string;
  granted_by?: string;
}

export interface OperationsAdmins {
  admins: (AdminGrant & { operator_name?: string | null })[];
  history: (AdminGrant & { revoked_at?: string | null; revoked_by?: string | null })[];
}

export const listOperationsAdmins = () => get<OperationsAdmins>('/operations/operations-admins');

export const grantOperationsAdmin = (operatorId: string, reason: string) =>
  post('/operations/operations-admins', { operatorId, reason });

export const revokeOperationsAdmin = (grantId: string, reason: string) =>
  post(path`/operations/operations-admins/${grantId}/revoke`, { reason }, 'same again');
