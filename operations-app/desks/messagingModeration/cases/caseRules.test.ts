import type {
  ModerationCase,
  ModerationIncident,
} from '../../../api/messagingModeration/commerceProtection';
import { type CaseDecision, mayDecide, restrictionRequest, seenOf } from './caseRules';

const incident = (
  incident_id: string,
  review_outcome: ModerationIncident['review_outcome'],
  more: Partial<ModerationIncident> = {},
): ModerationIncident => ({
  incident_id,
  review_outcome,
  created_at: '2026-01-05T08:00:00Z',
  surface: 'MERCHANT_CHAT',
  reasons: [],
  evidence_purged: false,
  context: { messages: [] },
  serious: false,
  ...more,
});

const caseOf = (subject_type: string, incidents: ModerationIncident[]): ModerationCase => ({
  flag: {
    flag_id: 'f-1',
    version: 4,
    status: 'OPEN',
    subject_type,
    score: 1,
    prioritized: false,
  },
  subject_label: 'Somebody',
  incidents,
  active_restriction: null,
  eligible: { HOURS_24: true, DAYS_7: false, SENIOR: true },
  detected_last_30_days: 0,
  confirmed_last_90_days: 0,
  history: { flags: [], restrictions: [], appeals: [], low_confidence_signals: 0, events: [] },
});

const CONFIRMED = [
  incident('i-1', 'MISTAKEN', { sender_person_id: 'other' }),
  incident('i-2', 'CONFIRMED', { sender_person_id: 'worker' }),
];
const SERIOUS = [...CONFIRMED, incident('i-3', 'CONFIRMED', { serious: true })];
const person = caseOf('CUSTOMER', CONFIRMED);
const business = caseOf('MERCHANT', CONFIRMED);

const restrict = (
  kind: Extract<CaseDecision, { action: 'restrict' }>['kind'],
  duration = '',
  who = '',
) => ({ action: 'restrict', kind, duration, who }) as const;

test.each<[string, ModerationCase, CaseDecision, boolean]>([
  ['24 hours', person, restrict('HOURS_24'), true],
  ['a kind with too few findings', person, restrict('DAYS_7'), false],
  ['a senior one without days', person, restrict('SENIOR'), false],
  ['a senior one of 30 days', person, restrict('SENIOR', '30'), true],
  ['an urgent one without a serious incident', person, restrict('URGENT'), false],
  ['an urgent one', caseOf('CUSTOMER', SERIOUS), restrict('URGENT', ' '), true],
  ['an urgent one of 73 hours', caseOf('CUSTOMER', SERIOUS), restrict('URGENT', '73'), false],
  ['nobody in particular of a business', business, restrict('HOURS_24'), false],
  ['a whole business', business, restrict('HOURS_24', '', 'MERCHANT'), true],
  ['a worker who was confirmed', business, restrict('HOURS_24', '', 'worker'), true],
  ['a worker who was not', business, restrict('HOURS_24', '', 'other'), false],
  ['a lift without a restriction', person, { action: 'lift' }, false],
  ['a resolution', person, { action: 'resolve', decision: 'NO_ACTION' }, true],
  [
    'a resolution before all was reviewed',
    caseOf('CUSTOMER', [incident('i-1', 'PENDING')]),
    { action: 'resolve', decision: 'NO_ACTION' },
    false,
  ],
])('%s', (_what, c, decision, allowed) => {
  expect(mayDecide(c, decision)).toBe(allowed);
});

test.each<[string, ModerationCase, ReturnType<typeof restrict>, object]>([
  ['one person', person, restrict('HOURS_24', '9', 'worker'), {}],
  ['a whole business', business, restrict('HOURS_24', '', 'MERCHANT'), {}],
  [
    'one worker of a business, for days',
    business,
    restrict('SENIOR', ' 12 ', 'worker'),
    { scope: 'PERSON', personId: 'worker', days: 12 },
  ],
  [
    'urgently, for the usual time',
    caseOf('CUSTOMER', SERIOUS),
    restrict('URGENT', ' '),
    { hours: 24, incidentId: 'i-3' },
  ],
])('restricts %s', (_whom, c, restriction, more) => {
  expect(restrictionRequest(seenOf(c), restriction)).toEqual({
    kind: restriction.kind,
    expectedVersion: 4,
    ...more,
  });
});
