import { readdirSync } from 'node:fs';
import { ApiError, apiFetch, apiFetchText } from '../core/client';
import * as liveReads from '../core/liveReads';
import { startApplicationReview } from './applications/applications';
import { sendPartnerChat } from './chats/partnerChats';
import { downloadCompensationCsv } from './compensation/compensation';
import { devLogin } from './developmentSignIn';
import { releaseRiderAsOperator } from './dispatch/riderAssignment';
import { getDisputeDesk } from './disputes/disputes';
import { getFinanceReconciliation, listFinanceRefunds } from './finance/finance';
import { reviewCityReadinessItem } from './geography/geography';
import { getLiveMap } from './liveMap/liveMap';
import { listPudoCollections } from './network/uncollectedParcels';
import { getOrderDesk } from './orders/orders';
import { getPartnerProfile } from './partners/partners';
import { getHierarchicalDashboard } from './performance/dashboard';
import { recruitmentApi } from './recruitment/recruitment';
import { isPendingSecondConfirmation } from './secondConfirmation';
import { getLaunchReadiness } from './settings/launchReadiness';
import { supportCaseAction } from './support/support';
import { downloadTreasuryCsv } from './treasury/treasury';
import {
  createTreasuryTransfer,
  listTreasuryTransfers,
  reserveTreasuryTransfer,
} from './treasury/treasuryTransfers';
import { lookupWorkerAccount } from './workers/workforce';

jest.mock('../core/client', () => ({
  ApiError: jest.requireActual('../core/apiError').ApiError,
  apiFetch: jest.fn(async () => ({ rows: [] })),
  apiFetchText: jest.fn(async () => ''),
}));

const fetched = jest.mocked(apiFetch);

const mustBeLive = (address: string) => Object.values(liveReads).some((claims) => claims(address));

beforeEach(() => jest.clearAllMocks());

/** What was asked, in the form that it travels in. */
function sent() {
  const [address, options] = fetched.mock.lastCall ?? [];
  const body = options?.body === undefined ? 'none' : JSON.stringify(options.body);
  return [options?.method ?? 'GET', address, body];
}

test.each<[address: string, call: () => Promise<unknown>]>([
  [
    '/operations/order-desk?tab=ALL&sort=newest&page=1&q=rice%20%26%20beans&posOnly=true',
    () => getOrderDesk({ tab: 'ALL', q: 'rice & beans', foodOnly: false, posOnly: true }),
  ],
  [
    '/operations/dispute-desk?tab=OPEN&page=1&q=late+rice',
    () => getDisputeDesk({ tab: 'OPEN', q: 'late rice' }),
  ],
  ['/operations/network/pudo-collections', () => listPudoCollections()],
  [
    '/operations/network/live-map?north=0.4&south=0&east=32.7&west=32.5',
    () => getLiveMap({ north: 0.4, south: 0, east: 32.7, west: 32.5 }),
  ],
  ['/operations/network/live-map', () => getLiveMap(null)],
  [
    '/operations/finance/refunds?tab=REQUESTED&page=1',
    () => listFinanceRefunds({ tab: 'REQUESTED', page: 1, q: '' }),
  ],
  ['/operations/finance/reconciliation?', () => getFinanceReconciliation({})],
  [
    '/operations/treasury/transfers?status=DRAFT%2CSUBMITTED',
    () => listTreasuryTransfers(undefined, 'DRAFT,SUBMITTED'),
  ],
  [
    '/operations/workforce/accounts/lookup?phone=%2B256%20700',
    () => lookupWorkerAccount({ phone: '+256 700', email: 'a@b.ug' }),
  ],
  ['/operations/workforce/accounts/lookup?email=', () => lookupWorkerAccount({})],
  ['/operations/partners/riders/r%2F1', () => getPartnerProfile('riders', 'r/1', 'PUDO')],
  ['/operations/partners/nodes/PUDO/n1', () => getPartnerProfile('nodes', 'n1', 'PUDO')],
  [
    '/operations/dashboard/hierarchical/country/u%20g',
    () => getHierarchicalDashboard('COUNTRY', 'u g'),
  ],
  ['/operations/dashboard/hierarchical/global', () => getHierarchicalDashboard('GLOBAL')],
  ['/operations/recruitment/vacancies', () => recruitmentApi.vacancies('', '')],
  [
    '/operations/recruitment/vacancies?status=OPEN&q=a%26b%20c',
    () => recruitmentApi.vacancies('OPEN', 'a&b c'),
  ],
  ['/operations/recruitment/audit?page=0', () => recruitmentApi.audit('', 0)],
  [
    '/operations/recruitment/applications?mine=false&page=0',
    () => recruitmentApi.applications({ status: '', from: null, mine: false, page: 0 }),
  ],
  ['/operations/recruitment/applications/a%2F1', () => recruitmentApi.application('a/1')],
])('reads %s', async (address, call) => {
  await call();
  expect(sent()).toEqual(['GET', address, 'none']);
});

test.each<[address: string, body: string, call: () => Promise<unknown>]>([
  ['/operations/applications/a1/start-review', 'none', () => startApplicationReview('a1')],
  ['/operations/treasury/transfers/t1/reserve', '{}', () => reserveTreasuryTransfer('t1')],
  ['/operations/treasury/transfers', '{}', () => createTreasuryTransfer()],
  [
    '/operations/cities/c1/readiness/pudo/review',
    '{}',
    () => reviewCityReadinessItem('c1', 'pudo', ''),
  ],
  ['/operations/support/cases/c1', '{}', () => supportCaseAction('c1')],
  ['/operations/recruitment/access', '{}', () => recruitmentApi.grant()],
  [
    '/operations/fulfillment-groups/g1/release-rider',
    '{"reasonCode":"SAFETY"}',
    () => releaseRiderAsOperator('g1', 'SAFETY'),
  ],
  [
    '/operations/partner-chats/t1/messages',
    '{"body":"Hello","client_message_id":"ops-1"}',
    () => sendPartnerChat('t1', 'Hello', 'ops-1', []),
  ],
])('writes to %s with the body %s', async (address, body, call) => {
  await call();
  expect(sent()).toEqual(['POST', address, body]);
});

test('downloads name what they narrow, and a reason only for whole account numbers', async () => {
  await downloadTreasuryCsv({ countryId: 'ug', kind: 'balances', reason: 'audit' });
  await downloadTreasuryCsv({ kind: 'transfers', full: true, reason: 'audit' });
  await downloadCompensationCsv({}, 'rows');
  await downloadCompensationCsv({ from: '2026-01-01' }, 'rows');
  expect(jest.mocked(apiFetchText).mock.calls.map(([address]) => address)).toEqual([
    '/operations/treasury/export?countryId=ug&kind=balances',
    '/operations/treasury/export?kind=transfers&full=1&reason=audit',
    '/operations/compensation/finance/export?kind=rows',
    '/operations/compensation/finance/export?from=2026-01-01&kind=rows',
  ]);
});

test('only these reads may be answered by the copy on the device', async () => {
  const files = readdirSync(__dirname, { encoding: 'utf8', recursive: true }).filter(
    (file) => /\.ts$/.test(file) && !/^request|\.test\./.test(file),
  );
  const endpoints = files.flatMap((file) => Object.values(jest.requireActual(`./${file}`)));
  for (const endpoint of endpoints) {
    // Some want other values than texts; their address is known by then, or they ask for nothing.
    if (typeof endpoint === 'function')
      await (async () => endpoint('x', 'x', 'x'))().catch(() => {});
  }
  const copied = fetched.mock.calls
    .filter(([address, options]) => !options?.method && !options?.live && !mustBeLive(address))
    .map(([address]) => address.split(/[/?]/)[2]);
  expect([...new Set(copied)].sort()).toEqual([
    'assistant-feedback',
    'assistant-telemetry',
    'categories',
    'city-changes',
    'city-delegations',
    'city-pricing',
    'commission-rates',
    'communications',
    'customs-assessments',
    'delivery-assistance',
    'delivery-bands',
    'delivery-fee-preview',
    'delivery-quote-settings',
    'delivery-restrictions',
    'dispute-cases',
    'handling-services',
    'help',
    'incidents',
    'launch-interest',
    'leads',
    'measurement-alerts',
    'measurements',
    'merchant-activation',
    'merchant-cancellations',
    'merchant-reopen-requests',
    'missed-dispatches',
    'privacy',
    'pudo-collections',
    'restaurant-packaging',
    'secure-locations',
    'shipping-defaults',
    'shipping-handling-rules',
    'shipping-policies',
    'shipping-review',
    'suspicious-communications',
    'transport',
    'tree',
    'vehicle-capacity',
  ]);
});

test('a launch that is not ready is an answer, and any other failure stays one', async () => {
  const notReady = { status: 'not_ready', checks: [] };
  fetched.mockRejectedValueOnce(new ApiError(503, 'Not ready', notReady));
  await expect(getLaunchReadiness()).resolves.toBe(notReady);
  for (const failure of [new ApiError(503, 'Down', {}), new ApiError(500, 'Broken', notReady)]) {
    fetched.mockRejectedValueOnce(failure);
    await expect(getLaunchReadiness()).rejects.toBe(failure);
  }
});

test('only the boolean true marks a write that waits for a second worker', () => {
  expect(isPendingSecondConfirmation({ pending_second_confirmation: true })).toBe(true);
  for (const answer of [null, undefined, 'true', {}, { pending_second_confirmation: 'true' }]) {
    expect(isPendingSecondConfirmation(answer)).toBe(false);
  }
});

test('a release build refuses the development sign-in', async () => {
  const build = globalThis as { __DEV__?: boolean };
  build.__DEV__ = false;
  await expect(devLogin('OPERATOR', '+256700000000')).rejects.toThrow('only for development');
  build.__DEV__ = true;
  expect(fetched).not.toHaveBeenCalled();
});
