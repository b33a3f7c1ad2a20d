/*
 * Drives rider assignment through HTTP requests against a sandbox that is built anew for each
 * test, so no change leaks into the next one. The helpers build on one another: every request goes
 * through a signed-in call, and an assignment first reads the state it is based on. The tests lean
 * on seeded groups and riders, so a change to that data can break them.
 */
import type { PersonId } from '../../data/people';
import { createSandbox, type Sandbox } from '../../sandbox';

let sandbox: Sandbox;
beforeEach(() => {
  sandbox = createSandbox();
});

/**
 * Opens a new session per call, so one test can act as several people. The answer is parsed
 * whatever its status, so refusals must carry JSON too.
 */
async function ask(person: PersonId, method: string, path: string, body?: object) {
  const { token } = sandbox.world.openSession(sandbox.world.people[person]);
  const answer = await sandbox.app.request(`/operations/${path}`, {
    method,
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  return { status: answer.status, body: await answer.json() };
}
const OFFICER = 'fulfilment-officer';
const read = async (path: string) => (await ask(OFFICER, 'GET', path)).body;

const groupsOn = async (tab: string): Promise<string[]> =>
  (await read(`dispatch/board?tab=${tab}`)).rows.map(
    (row: { fulfillment_group_id: string }) => row.fulfillment_group_id,
  );

/**
 * Reads the time of the current state just before posting, which gets past the check for stale
 * choices. The extra fields are spread last, so a test can replace any default, that time
 * included.
 */
async function assign(groupId: string, riderId: string, more: object = {}) {
  const { state_entered_at } = await read(`fulfillment-groups/${groupId}/candidates`);
  return ask(OFFICER, 'POST', `fulfillment-groups/${groupId}/assign-rider`, {
    riderId,
    reasonCode: 'STANDARD_DISPATCH',
    expectedStateEnteredAt: state_entered_at,
    acknowledgeConflicts: false,
    ...more,
  });
}

test.each(['UNASSIGNED', 'ASSIGNED', 'PICKUP', 'DELIVERY'])('%s has deliveries', async (tab) => {
  expect(await groupsOn(tab)).not.toEqual([]);
});

test('what is assigned shows on the Order Desk, whose release brings it back', async () => {
  const { suggested } = await read('fulfillment-groups/group-1004-1/candidates');
  expect((await assign('group-1004-1', suggested[0].rider_id)).status).toBe(200);
  expect(await groupsOn('ASSIGNED')).toContain('group-1004-1');
  const { lines } = await read('orders/order-00001004/workspace');
  expect(lines[0].parcel.rider.name).toBe(suggested[0].name);

  const release = 'fulfillment-groups/group-1004-1/release-rider';
  await ask(OFFICER, 'POST', release, { reasonCode: 'REBALANCING' });
  expect(await groupsOn('UNASSIGNED')).toContain('group-1004-1');
  // The release has put the rider among the order's former riders, which moves them from the
  // suggested list to the others.
  const { others } = await read('fulfillment-groups/group-1004-1/candidates');
  expect(others).toContainEqual(
    expect.objectContaining({ rider_id: suggested[0].rider_id, excluded_from_order: true }),
  );
});

test('parcels of one vehicle load move together', async () => {
  // Just the first group is named in the request; the second has to follow because both are in one
  // load.
  await assign('group-1041-1', 'rider-9');
  expect(await groupsOn('ASSIGNED')).toEqual(
    expect.arrayContaining(['group-1041-1', 'group-1041-2']),
  );
});

test('a choice made on an older state is refused', async () => {
  const expectedStateEnteredAt = '2025-03-03T10:15:00Z';
  expect(await assign('group-1004-1', 'rider-9', { expectedStateEnteredAt })).toMatchObject({
    status: 409,
    body: { error: expect.stringContaining('has changed') },
  });
});

test('an assignment against a rule waits for a second worker', async () => {
  const group = 'fulfillment-groups/group-1004-1';
  // The list must match in length as well, so this also proves that no second rule is broken.
  expect(await assign('group-1004-1', 'rider-12')).toMatchObject({
    status: 409,
    body: { conflicts: [{ code: 'EXCLUDED_FROM_ORDER' }] },
  });
  const acknowledged = { acknowledgeConflicts: true, note: 'The customer asked for her' };
  const asked = await assign('group-1004-1', 'rider-12', acknowledged);
  expect(asked.body.pending_second_confirmation).toBe(true);
  expect(await groupsOn('UNASSIGNED')).toContain('group-1004-1');

  const expectedApprovalId = (await read(`${group}/override`)).pending.approval_id;
  const confirm = (person: PersonId) =>
    ask(person, 'POST', `${group}/confirm-override`, { expectedApprovalId });
  // The officer made the request and cannot confirm it. The refusal must leave it pending, or the
  // next confirmation would fail.
  expect((await confirm(OFFICER)).status).toBe(403);
  expect((await confirm('city-manager')).status).toBe(200);
  expect(await groupsOn('ASSIGNED')).toContain('group-1004-1');
});

test('a delivery partner who is suspended gets nothing, also by an earlier request', async () => {
  const group = 'fulfillment-groups/group-1004-1';
  const acknowledged = { acknowledgeConflicts: true, note: 'The customer asked for her' };
  // The request has to come before the suspension: afterwards the rider is no longer a candidate
  // and there would be nothing to confirm.
  await assign('group-1004-1', 'rider-12', acknowledged);
  const account = sandbox.world.partnerAccounts.riders.find(({ id }) => id === 'rider-12');
  await ask('ceo', 'POST', 'accounts/riders/rider-12/suspend', {
    expectedVersion: account?.version,
  });
  const expectedApprovalId = (await read(`${group}/override`)).pending.approval_id;
  const refused = { status: 409, body: { error: expect.stringContaining('cannot take') } };
  expect(
    await ask('city-manager', 'POST', `${group}/confirm-override`, { expectedApprovalId }),
  ).toMatchObject(refused);
  expect(await assign('group-1004-1', 'rider-12', acknowledged)).toMatchObject(refused);
});
