import { queryOptions } from '@tanstack/react-query';
import {
  listAssistantAnswerReports,
  listConversationOpenings,
  listIncidents,
  listMerchantCancellations,
  listRetentionPolicies,
  listSensitiveReads,
  listSuspiciousMessages,
  traceMessages,
} from '../../../api/marketplaceTrust/safetyRecords';

declare global {
  interface ReadFamilies {
    ops0155: true;
    'ops0155-audit': true;
  }
}

export const incidents = queryOptions({
  queryKey: ['ops0155', 'ai-incidents'],
  queryFn: async () => {
    const [found, answers] = await Promise.all([listIncidents(), listAssistantAnswerReports()]);
    return { incidents: found.incidents, ...answers };
  },
});

export const suspiciousMessages = queryOptions({
  queryKey: ['ops0155', 'messages'],
  queryFn: listSuspiciousMessages,
});

export const privateDataReads = queryOptions({
  queryKey: ['ops0155', 'privacy'],
  queryFn: async () => {
    const [sensitive, conversations, { policies }] = await Promise.all([
      listSensitiveReads(),
      listConversationOpenings(),
      listRetentionPolicies(),
    ]);
    return { sensitive: sensitive.access, conversations: conversations.access, policies };
  },
});

export const merchantCancellations = queryOptions({
  queryKey: ['ops0155', 'merchant-cancellations'],
  queryFn: listMerchantCancellations,
});

const LONGEST_BEGINNING = 5;

/** Nothing is searched before more than the beginning of a reference was typed. */
export const tracedMessages = (reference: string) =>
  queryOptions({
    queryKey: ['ops0155-audit', reference],
    queryFn: () => traceMessages(reference),
    enabled: reference.length > LONGEST_BEGINNING,
  });
