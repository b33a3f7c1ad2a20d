import { actorWords, settlementStatus } from './settlementWords';

test.each([
  ['SYSTEM_SWEEP', 'the system'],
  ['OPERATOR:op-1', 'worker op-1'],
  ['MERCHANT:merchant-1', 'merchant merchant-1'],
  ['RIDER:rider-2', 'rider rider-2'],
  ['Back office', 'Back office'],
  ['', '-'],
])('whoever is written as "%s" is %s', (actor, words) => {
  expect(actorWords(actor)).toBe(words);
});

test('a status that nobody knows is shown as it came', () => {
  expect(settlementStatus('ON_HOLD')).toMatchObject({ label: 'ON_HOLD', tone: 'neutral' });
});
