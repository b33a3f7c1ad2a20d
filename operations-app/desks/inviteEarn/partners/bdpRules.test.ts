import { type BdpDecision, bdpListPath } from '../../../api/inviteEarn/inviteEarn';
import { bdpActions, bdpStatusLabel, canDecideBdp } from './bdpRules';

test.each<[boolean, string, BdpDecision, string, number | undefined]>([
  [true, 'PENDING_REVIEW', 'APPROVE', '', 1],
  [false, 'PENDING_REVIEW', 'REJECT', '  ', 1],
  [true, 'PENDING_REVIEW', 'REJECT', 'x', 1],
  [false, 'ACTIVE', 'APPROVE', '', 1],
  [false, 'SUSPENDED', 'REINSTATE', '', 0],
  [false, 'SUSPENDED', 'REINSTATE', '', 2.5],
  [false, 'SUSPENDED', 'REINSTATE', '', 2 ** 53],
  [false, 'SUSPENDED', 'REINSTATE', '', undefined],
  [true, 'SUSPENDED', 'REINSTATE', ` ${'x'.repeat(500)} `, 1],
  [false, 'SUSPENDED', 'REINSTATE', 'x'.repeat(501), 1],
])('%s: a partner who is %s, decision %s', (may, status, decision, reason, version) => {
  expect(canDecideBdp(status, decision, reason, version)).toBe(may);
});

test('a state that this version does not know allows nothing', () => {
  expect(bdpActions('REJECTED')).toEqual([]);
  expect(bdpActions('constructor')).toEqual([]);
  expect(bdpStatusLabel('constructor')).toBe('Unknown status');
});

test('partners are looked for by a phone number as it was typed', () => {
  expect(bdpListPath('PENDING_REVIEW', ' +256 700 ', 0)).toBe(
    '/operations/invite-earn/bdps?status=PENDING_REVIEW&search=%2B256%20700&page=0',
  );
  expect(bdpListPath('ACTIVE', '', 1)).toMatch(/&search=&page=1$/);
});
