import type { CommerceModerationSummary } from '../../../api/messagingModeration/commerceProtection';
import { bySurface, protectionFigures } from './protectionCounts';

const rows: CommerceModerationSummary['rows'] = [
  { surface: 'REVIEW', delivered: true, review_outcome: 'PENDING', count: 2 },
  { surface: 'CHAT', delivered: false, review_outcome: 'CONFIRMED', count: 1 },
  { surface: 'LISTING', delivered: false, review_outcome: 'MISTAKEN', count: 4 },
  { surface: 'CHAT', delivered: true, review_outcome: 'NEEDS_INFO', count: 1 },
];

test('incidents are counted by what became of them, and by where they were', () => {
  const figures = protectionFigures({ since: '', total: 9, rows });
  expect(figures.map(({ value }) => value)).toEqual([9, 5, 3, 1, 4, 3]);
  expect(bySurface(rows)).toEqual([
    { surface: 'LISTING', recorded: 4, blocked: 4 },
    { surface: 'CHAT', recorded: 2, blocked: 1 },
    { surface: 'REVIEW', recorded: 2, blocked: 0 },
  ]);
});
