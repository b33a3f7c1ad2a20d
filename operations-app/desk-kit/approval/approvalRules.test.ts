import type { WorkforceProfile } from '../../api/workforceProfile';
import { type DecisionRole, decisionRole, refundDecisionMode, sameReview } from './approvalRules';
import { detailLines } from './requestWords';

const REQUEST = {
  approval_id: 'a-1',
  kind: 'CITY_RESTRICTION',
  status: 'PENDING',
  initiated_by: 'amina',
} as const;
const WORKER: WorkforceProfile = {
  operatorId: 'joseph',
  status: 'ACTIVE',
  title: 'CITY_MANAGER',
  scope: { level: 'CITY' },
  modules: ['GEOGRAPHY'],
};

test.each<[string, Partial<WorkforceProfile>, object, boolean, DecisionRole]>([
  ['a worker with the module', {}, {}, false, 'confirm'],
  ['a worker without the module', { modules: ['DISPATCH'] }, {}, false, 'none'],
  ['a worker without a work area', { scope: null }, {}, false, 'none'],
  ['a suspended worker', { status: 'SUSPENDED' }, {}, false, 'none'],
  ['a decided request', {}, { status: 'EXECUTED' }, false, 'none'],
  ['an administrator', { admin: true, modules: [] }, {}, true, 'confirm'],
  ['a request of an unknown kind', { admin: true }, { kind: 'constructor' }, false, 'none'],
  ['whoever asked, even without country authority', { operatorId: 'amina' }, {}, true, 'withdraw'],
  ['a city manager, where the country decides', {}, {}, true, 'none'],
  ['a country CEO for one city', { title: 'COUNTRY_CEO' }, {}, true, 'none'],
  ['a country CEO', { title: 'COUNTRY_CEO', scope: { level: 'COUNTRY' } }, {}, true, 'confirm'],
  ['the CEO', { title: 'CEO', scope: { level: 'PLATFORM' } }, {}, true, 'confirm'],
])('%s', (_who, worker, request, countryOnly, role) => {
  expect(decisionRole({ ...REQUEST, ...request }, { ...WORKER, ...worker }, countryOnly)).toBe(
    role,
  );
});

test('only the open request that was reviewed is the same', () => {
  expect(sameReview('a-1', REQUEST)).toBe(true);
  expect(sameReview('a-2', REQUEST)).toBe(false);
  expect(sameReview('a-1', { ...REQUEST, status: 'CONFIRMED' })).toBe(false);
  expect(sameReview('', { ...REQUEST, approval_id: '' })).toBe(false);
  expect(sameReview(undefined, undefined)).toBe(false);
});

test.each([
  [{ required: true, pending: { status: 'CONFIRMED', mine: true } }, 'processing'],
  [{ required: true, pending: { status: 'PENDING', mine: true } }, 'withdraw'],
  [{ pending: { status: 'PENDING' } }, 'confirm'],
  [{ required: true, pending: null }, 'request'],
  [{}, 'direct'],
  [undefined, 'direct'],
] as const)('a refund with %j is in the mode %s', (full_refund_second_approval, mode) => {
  expect(refundDecisionMode({ full_refund_second_approval })).toBe(mode);
});

test('details are written out at every depth, without what is null', () => {
  const details = {
    partial_amount: '5000',
    note: null,
    final: false,
    wards: ['Kololo', null, { ward_name: 'Ntinda', city: null, since: 2024 }],
    rider: { full_name: 'Moses', phones: [1, 2] },
  };
  expect(detailLines(details)).toEqual([
    'partial amount: 5000',
    'final: false',
    'wards: Kololo; ; ward name: Ntinda · since: 2024',
    'rider: full name: Moses · phones: 1; 2',
  ]);
});
