import { queryOptions } from '@tanstack/react-query';
import {
  type AgentKind,
  getCommercialAuthority,
  listAgentAccounts,
  listAgentApplications,
} from '../../api/agents/agentAdmission';

declare global {
  interface ReadFamilies {
    'agent-commercial-authority': true;
    'agent-admission': true;
    'agent-registry': true;
  }
}

/** Read anew at every showing, and not retried: the worker decides when to read again. */
const REVIEWED = {
  staleTime: 0,
  gcTime: 0,
  retry: false,
  meta: { oldAnswer: 'goes when read again' },
} as const;

export const commercialAuthority = (operatorId: string) =>
  queryOptions({
    queryKey: ['agent-commercial-authority', operatorId],
    queryFn: getCommercialAuthority,
    retry: false,
  });

/** @param after Where the page begins; blank for the first one. */
export const agentApplications = (
  operatorId: string,
  status: string,
  workspace: string,
  after: string,
) =>
  queryOptions({
    queryKey: ['agent-admission', operatorId, status, workspace, after],
    queryFn: async () => {
      const { applications, next } = await listAgentApplications(status, workspace, after);
      return { rows: applications, next };
    },
    ...REVIEWED,
  });

/** @param after Where the page begins; blank for the first one. */
export const agentAccounts = (operatorId: string, kind: AgentKind, status: string, after: string) =>
  queryOptions({
    queryKey: ['agent-registry', operatorId, kind, status, after],
    queryFn: () => listAgentAccounts(kind, status, after),
    ...REVIEWED,
  });
