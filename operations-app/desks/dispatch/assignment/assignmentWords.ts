import type { DispatchBoardRow } from '../../../api/dispatch/dispatch';
import { codeLabels, lastEight } from '../../../desk-kit/words';
import { type Candidate, distanceWords } from './candidateWords';

/** In the order in which they are offered. */
export const ASSIGNMENT_REASON_LABELS: Readonly<Record<string, string>> = {
  STANDARD_DISPATCH: 'Standard dispatch',
  NO_RIDER_ACCEPTED: 'No delivery partner accepted the offers',
  REASSIGNMENT: 'Reassignment',
  EXCEPTION_HANDLING: 'Handling an exception',
  OTHER: 'Other (say why)',
};

const reasonLabel = codeLabels(ASSIGNMENT_REASON_LABELS, (code) => code);

/** @param accepted The codes that the service takes for this delivery; all of them if it names none. */
export const reasonOptions = (accepted?: readonly string[] | null) =>
  (accepted ?? Object.keys(ASSIGNMENT_REASON_LABELS)).map((value) => ({
    value,
    label: reasonLabel(value),
  }));

/** What differs between a delivery's first delivery partner and a change of them. */
export const ASSIGNMENT_MODES = {
  assign: {
    title: 'Assign a delivery partner',
    choose: 'Assign',
    question: 'Assign this delivery partner?',
    confirm: 'Confirm assignment',
    reason: 'STANDARD_DISPATCH',
  },
  reassign: {
    title: 'Reassign',
    choose: 'Reassign to this delivery partner',
    question: 'Reassign this order?',
    confirm: 'Confirm reassignment',
    reason: 'REASSIGNMENT',
  },
} as const;

export type AssignmentMode = keyof typeof ASSIGNMENT_MODES;

/** Nothing once the delivery has been picked up: from then on its delivery partner stays. */
export function assignmentMode({ state }: { state: string }): AssignmentMode | undefined {
  if (state === 'AWAITING_RIDER_ASSIGNMENT') return 'assign';
  return state === 'RIDER_ASSIGNED' ? 'reassign' : undefined;
}

/** What the worker confirms. */
export function assignmentEffect(candidate: Candidate, row: DispatchBoardRow): string {
  const name = candidate.name || 'This delivery partner';
  const { order_id, merchant } = row;
  const gets = `${name} (${distanceWords(candidate)}) gets order ${lastEight(order_id)} from ${merchant.name}.`;
  const recorded = 'They are alerted and the assignment, reason and your name are recorded.';
  const released = ' The current delivery partner is released first.';
  return `${gets} ${recorded}${assignmentMode(row) === 'reassign' ? released : ''}`;
}
