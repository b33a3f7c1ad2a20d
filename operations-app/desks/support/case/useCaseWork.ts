import { useQueryClient } from '@tanstack/react-query';
import type { SupportCaseAction, SupportCaseChange } from '../../../api/support/support';
import {
  decisionStillCurrent,
  reviewedSupportDecision,
} from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { needed } from '../../../desk-kit/form/kinds';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { orUnchanged, staleOr } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { changeCase, supportCase } from '../queries';
import { type Destination, pushNotice, receivingDesk } from '../supportWords';
import type { CaseDecision } from './caseDecisions';

const EVERY_WRITE = {
  failed: staleOr(
    'This case was updated by another operator. Refresh to see the latest before acting.',
    orUnchanged('Could not complete this action.'),
  ),
  refresh: ['support-desk', 'my-work', 'order-workspace'],
  // The case shows it, and no message stands in the way to the next one.
  done: null,
} as const;

/** What is typed on one case, by what it goes out with. */
function useCaseForms(caseId: string) {
  const said = { of: caseId, once: true } as const;
  const inARow = { ...said, inARow: true } as const;
  return {
    reply: useForm({ reply: '' }, { ...inARow, kinds: { reply: needed() }, draft: 'reply' }),
    note: useForm({ note: '' }, { ...inARow, kinds: { note: needed() }, draft: 'note' }),
    /** For every decision, and for looking at the customer behind the case. */
    reason: useForm({ reason: '' }, said),
    /** To whom the case is handed over. */
    agent: useForm({ operatorId: '' }, { of: caseId, kinds: { operatorId: needed() } }),
    desk: useForm({ destination: 'SUPPORT_LEAD' as Destination }, { of: caseId }),
  };
}

/** @param version Of the case as it shows. */
type Version = number;

/**
 * What an agent types and does on one case, one action at a time. It stands above the case's reading:
 * nothing is lost while that can't be read.
 */
export function useCaseWork(caseId: string) {
  const queries = useQueryClient();
  const forms = useCaseForms(caseId);
  const { reply, note, reason, agent } = forms;
  const send = async (action: SupportCaseAction, change: SupportCaseChange) => {
    const answered = await changeCase(queries, caseId, action, change);
    clearRefusals();
    return answered;
  };

  const answer = useWrite({
    ...EVERY_WRITE,
    form: reply,
    send: (expectedVersion: Version) =>
      send('reply', { text: reply.toSend('reply'), expectedVersion }),
    // How it reached the customer.
    done: ({ last_reply }) => pushNotice(last_reply?.push ?? ''),
  });
  const addNote = useWrite({
    ...EVERY_WRITE,
    form: note,
    send: (expectedVersion: Version) =>
      send('notes', { text: note.toSend('note'), expectedVersion }),
  });
  const accept = useWrite({
    ...EVERY_WRITE,
    send: (expectedVersion: Version) => send('accept', { expectedVersion }),
  });
  const assign = useWrite({
    ...EVERY_WRITE,
    form: sentTogether(agent, reason),
    restsOn: asSeen(supportCase(caseId), ({ status, assigned_operator_id }) => ({
      status,
      assigned_operator_id,
    })),
    send: (expectedVersion: Version) =>
      send('assign', {
        operatorId: agent.toSend('operatorId'),
        reason: reason.toSend('reason'),
        // As it was read right before: what the customer has written meanwhile is no reason to stop.
        expectedVersion:
          queries.getQueryData(supportCase(caseId).queryKey)?.version ?? expectedVersion,
      }),
    done: 'The case is handed over.',
  });
  const decide = useDecision({
    ...EVERY_WRITE,
    form: asAtPress(reason),
    read: supportCase(caseId),
    see: ({ version }, { action, title, destination }: CaseDecision) =>
      reviewedSupportDecision(caseId, version, action, reason.values.reason, title, destination),
    stillSo: (seen, { version }) => decisionStillCurrent(seen, caseId, version),
    send: ({ seen: { action, reason: why, destination, version } }) =>
      send(action, { reason: why || undefined, destination, expectedVersion: version }),
    // Only an escalated case says it out of sight, at its top.
    done: (_answer, { choice: { action, destination } }) =>
      action === 'escalate' ? `Escalated to ${receivingDesk(destination ?? '')}` : undefined,
  });
  const writes = [answer, addNote, accept, assign, decide];
  /** Takes away what was refused. How the last reply reached the customer stays. */
  const clearRefusals = () => {
    for (const { outcome, clear } of writes) if (outcome?.tone === 'alert') clear();
  };
  return {
    forms,
    answer,
    addNote,
    accept,
    assign,
    decide,
    clearRefusals,
    busy: writes.some(({ busy }) => busy),
  };
}

export type CaseWork = ReturnType<typeof useCaseWork>;
