import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type {
  SupportCaseAction,
  SupportCaseChange,
  SupportCaseRecord,
} from '../../../api/support/support';
import {
  decisionStillCurrent,
  reviewedSupportDecision,
} from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { needed } from '../../../desk-kit/form/kinds';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { orUnchanged, staleOr } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useRecordOnce } from '../../../desk-kit/write/useRecordOnce';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { changeCase, supportCase } from '../queries';
import { type Destination, receivingDesk } from '../supportWords';
import type { CaseDecision } from './caseDecisions';

const EVERY_WRITE = {
  failed: staleOr(
    'This case was updated by another operator. Refresh to see the latest before acting.',
    orUnchanged('Could not complete this action.'),
  ),
  refresh: ['support-desk', 'my-work', 'order-workspace'],
} as const;

/** What is typed on one case, by what it goes out with. */
function useCaseForms(caseId: string) {
  const said = { of: caseId, once: true } as const;
  return {
    reply: useForm({ reply: '' }, { ...said, kinds: { reply: needed() } }),
    note: useForm({ note: '' }, { ...said, kinds: { note: needed() } }),
    /** For every decision, and for looking at the customer behind the case. */
    reason: useForm({ reason: '' }, said),
    /** To whom the case is handed over; it stays, and holds nothing up. */
    agent: useForm({ operatorId: '' }, { kinds: { operatorId: needed() } }),
    desk: useForm({ destination: 'SUPPORT_LEAD' as Destination }),
  };
}

type CaseForms = ReturnType<typeof useCaseForms>;

const formOf = ({ reply, note, reason, agent }: CaseForms, action: SupportCaseAction) => {
  if (action === 'reply') return reply;
  if (action === 'notes') return note;
  return action === 'assign' ? sentTogether(reason, agent) : undefined;
};

/** A reply tells itself how it reached the customer. */
const DONE: Partial<Record<SupportCaseAction, string>> = {
  notes: 'The note is saved.',
  accept: 'You are handling this case now.',
  assign: 'The case is handed over.',
  resolve: 'The case is resolved.',
  reopen: 'The case is open again.',
  'return-to-ai': 'The assistant may reply again.',
};

type Send = (action: SupportCaseAction, change: SupportCaseChange) => Promise<SupportCaseRecord>;

interface Act extends SupportCaseChange {
  action: SupportCaseAction;
}

const useCaseAction = (caseId: string, forms: CaseForms, send: Send) =>
  useWrite({
    ...EVERY_WRITE,
    form: ({ action }) => formOf(forms, action),
    restsOn: ({ action }) =>
      action === 'assign'
        ? asSeen(supportCase(caseId), ({ status, assigned_operator_id }) => ({
            status,
            assigned_operator_id,
          }))
        : null,
    send: ({ action, ...change }: Act) => send(action, change),
    done: (_answer, { action }) => DONE[action],
  });

const useCaseDecision = (caseId: string, { reason: typed }: CaseForms, send: Send) =>
  useDecision({
    ...EVERY_WRITE,
    form: typed,
    read: supportCase(caseId),
    see: ({ version }, { action, title, destination }: CaseDecision) =>
      reviewedSupportDecision(caseId, version, action, typed.values.reason, title, destination),
    stillSo: (seen, { version }) => decisionStillCurrent(seen, caseId, version),
    send: ({ seen: { action, reason, destination, version } }) =>
      send(action, { reason: reason || undefined, destination, expectedVersion: version }),
    done: (_answer, { choice: { action, destination } }) =>
      action === 'escalate'
        ? `The case is with ${receivingDesk(destination ?? '')}.`
        : DONE[action],
  });

/**
 * What an agent types and does on one case, one action at a time. It stands above the case's reading:
 * nothing is lost, and no failure goes untold, while that can't be read.
 */
export function useCaseWork(caseId: string) {
  const queries = useQueryClient();
  const forms = useCaseForms(caseId);
  const [push, setPush] = useState<string>();

  const recordOnce = useRecordOnce(supportCase(caseId));
  const send: Send = async (action, change) => {
    clear();
    const { text } = change;
    const sendNow = () => changeCase(queries, caseId, action, change);
    // A customer doesn't get the same reply twice because its answer was lost.
    const answer = await (text
      ? recordOnce(
          [action, text],
          ({ messages }) =>
            messages.filter(({ author, body }) => author === 'AGENT' && body === text),
          sendNow,
        )
      : sendNow());
    if (answer.last_reply) setPush(answer.last_reply.push);
    return answer;
  };
  const write = useCaseAction(caseId, forms, send);
  const act = useCaseAction(caseId, forms, send);
  const refer = useCaseDecision(caseId, forms, send);
  const decide = useCaseDecision(caseId, forms, send);
  function clear() {
    for (const { clear: clearOne } of [write, act, refer, decide]) clearOne();
  }

  return {
    forms,
    /** How the last reply reached the customer. */
    push,
    /** Replies and notes, which tell beside their fields what went wrong: the end is far down on a phone. */
    write,
    /** Taking over and handing over, which nobody has to confirm either. */
    act,
    /** The referrals beside the conversation, which tell their outcome there. */
    refer,
    /** All other decisions. */
    decide,
    busy: write.busy || act.busy || refer.busy || decide.busy,
    /** Takes away what the last action came to. */
    clear,
  };
}

export type CaseWork = ReturnType<typeof useCaseWork>;
