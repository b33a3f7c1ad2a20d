import type { AdCampaign } from '../../../api/advertising/advertising';
import { campaignMoves } from './campaignRules';
import { revisionLines } from './revisionWords';

const REVISED = { contentReviewState: 'PENDING', contentRevision: 3 };

test.each<[state: string, rest: Partial<AdCampaign>, seen: number | undefined, moves: string[]]>([
  ['PENDING_REVIEW', {}, undefined, ['Approve', 'Reject', 'Stop']],
  ['PENDING_REVIEW', REVISED, undefined, ['Stop']],
  ['ACTIVE', {}, undefined, ['Pause', 'Stop']],
  ['ACTIVE', REVISED, 3, ['Approve revised content', 'Reject revised content', 'Pause', 'Stop']],
  ['ACTIVE', REVISED, 4, ['Pause', 'Stop']],
  ['SCHEDULED', {}, undefined, ['Pause', 'Stop']],
  ['PAUSED', {}, undefined, ['Resume', 'Stop']],
  ['PAUSED', { contentReviewState: 'REJECTED', contentRevision: 3 }, 3, ['Stop']],
  ['EXHAUSTED', {}, undefined, ['Stop']],
  ['REJECTED', {}, undefined, ['Stop']],
  ['COMPLETED', {}, undefined, []],
  ['CANCELLED', {}, undefined, []],
  ['EXPIRED', {}, undefined, []],
])('a campaign in %s with %j, revision %s seen, is offered %j', (state, rest, seen, moves) => {
  const offered = campaignMoves({ state, ...rest } as AdCampaign, seen);
  expect(offered.map(({ label }) => label)).toEqual(moves);
});

test('a revision lists what is on, for whom, and what is shown', () => {
  const subject = { subjectType: 'PRODUCT', subjectId: 'product-1' };
  expect(
    revisionLines({
      subjects: [
        { ...subject, enabled: true },
        { ...subject, enabled: false },
      ],
      targeting: [
        { kind: 'CITY', operator: 'IS', value: 'kampala' },
        { kind: 'DISTANCE', operator: 'WITHIN', value: 'km', number: 0 },
      ],
    }),
  ).toEqual([
    'PRODUCT · product-1',
    'CITY IS kampala',
    'DISTANCE WITHIN km (0)',
    'No custom creative.',
  ]);
});
