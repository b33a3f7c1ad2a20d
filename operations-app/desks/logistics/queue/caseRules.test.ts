import { CASE_ACTIONS, caseActions } from './caseRules';

test.each([
  ['FAILED_DELIVERY_REROUTE', 'ACTION_REQUIRED', ['Offer pickup point again', 'Close case']],
  ['FAILED_DELIVERY_REROUTE', 'OFFERED', []],
  ['RETURN_TO_ORIGIN', 'REQUESTED', ['Approve return']],
  ['RETURN_TO_ORIGIN', 'BLOCKED', ['Approve return', 'Recheck', 'Close case']],
  ['RETURN_TO_ORIGIN', 'INVESTIGATION', ['Recheck', 'Close case']],
  ['LOST_LABEL', 'REVIEW', ['Recheck', 'Close case']],
  ['RETURN_TO_ORIGIN', 'COMPLETED', []],
])('a case %s that is %s offers %p', (kind, status, labels) => {
  expect(caseActions({ kind, status }).map((action) => CASE_ACTIONS[action].label)).toEqual(labels);
});
