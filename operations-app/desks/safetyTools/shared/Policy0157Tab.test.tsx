import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { DeliveryHelp, PolicyVersion } from '../../../api/safetyTools/governance';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../../testing/steps';
import { Policy0157Tab } from './Policy0157Tab';

const sandbox = installSandbox();
const TRUST = '/operations/marketplace-trust';
const open = (tab: string, assistanceId?: string) =>
  renderDesk(<Policy0157Tab tab={tab} assistanceId={assistanceId} />, sandbox.signInAs('ceo'));
type Row = Record<string, unknown>;

const write = (key: string, text: string) =>
  fireEvent.changeText(screen.getByTestId(`t157-${key}`), text);

test('a rule is written into a draft, which then goes its way', async () => {
  await open('policies');
  await see('PRODUCT v3 · Stricter rules for medicine · DRAFT · 0 rules');
  await press('Edit rules');
  write('ruleCode', 'NO_ANTIBIOTICS');
  write('title', 'No antibiotics');
  write('severity', 'high');
  write('allowedActions', ', REJECT ,');
  write('match', 'category_ids: c1');
  await see('This is not valid JSON.');
  expect(button('Save rule')).toBeDisabled();
  write('match', '{"category_ids": ["c1"]}');
  write('constraints', '  ');
  await press('Save rule');
  expect(sandbox.sentTo('PUT', `${TRUST}/policies/policy-product-3/rules`)).toEqual([
    {
      ruleCode: 'NO_ANTIBIOTICS',
      title: 'No antibiotics',
      severity: 'HIGH',
      allowedActions: ['REJECT'],
      match: { category_ids: ['c1'] },
      constraints: {},
    },
  ]);
  await see(/NO_ANTIBIOTICS · No antibiotics · MERCHANT · HIGH · actions REJECT/);
  await press('Submit for review');
  await see('PRODUCT v3 · Stricter rules for medicine · IN_REVIEW · 1 rules');
  expect(screen.queryByRole('button', { name: 'Edit rules' })).toBeNull();

  // The same rule may be written into another draft too.
  write('domain', 'conduct');
  write('draftTitle', 'No medicine');
  await press('Create draft');
  await press('Edit rules');
  await press('Save rule');
  expect(sandbox.sentTo('PUT', `${TRUST}/policies/policy-conduct-new-3/rules`)).toMatchObject([
    { ruleCode: 'NO_ANTIBIOTICS', match: { category_ids: ['c1'] } },
  ]);
});

test('a rule waits for what a colleague wrote there', async () => {
  const { queries } = await open('policies');
  await press('Edit rules');
  write('ruleCode', 'NO_ANTIBIOTICS');
  write('title', 'No antibiotics');
  const theirs = {
    rule_id: 'rule-9',
    rule_code: 'NO_ANTIBIOTICS',
    title: 'Antibiotics',
    actor_type: 'MERCHANT',
    severity: 'HIGH',
    allowed_actions: ['REJECT'],
    match: { category_ids: ['c1'] },
    public_text: 'Not sold here.',
  };
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ versions: PolicyVersion[] }>(
        sandbox,
        `${TRUST}/policies`,
        ({ versions }) => {
          for (const one of versions) if (one.status === 'DRAFT') one.rules = [theirs];
        },
      );
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Save rule'),
    says: /^This has changed meanwhile/,
  });
  await press('Save rule');
  await waitFor(() =>
    expect(sandbox.sentTo('PUT', `${TRUST}/policies/policy-product-3/rules`)).toEqual([
      {
        ruleCode: 'NO_ANTIBIOTICS',
        title: 'No antibiotics',
        actorType: 'MERCHANT',
        severity: 'HIGH',
        allowedActions: ['REJECT'],
        match: { category_ids: ['c1'] },
        constraints: {},
        publicText: 'Not sold here.',
      },
    ]),
  );
});

test.each([
  ['no', { appealable: false }],
  ['No', { appealable: false }],
  ['yes', {}],
  ['', {}],
])('a listing is decided with "%s" as the word on appeals', async (word, sent) => {
  await open('listing-policy');
  await see(/product-13 · ELECTRICAL_SAFETY/);
  write('restriction-1-note', 'Certificate is fine');
  write('restriction-1-appealable', word);
  await press('APPROVE', 0);
  await gone(/product-13 · ELECTRICAL_SAFETY/);
  // The words outlive the record that they were about.
  await see('Saved.');
  expect(sandbox.sentTo('POST', `${TRUST}/listing-policy/restriction-1/decide`)).toEqual([
    { decision: 'APPROVE', note: 'Certificate is fine', ...sent },
  ]);
});

test('terms are drafted and published, and a refusal is told', async () => {
  await open('terms');
  await see('Topics to cover: Payments, Returns, Privacy, Complaints');
  await screen.findByRole('button', { name: 'Publish', disabled: true });
  await type('Legal reviewer (name / firm)', 'Kaggwa & Partners');
  sandbox.answerOnce('POST', `${TRUST}/terms/terms-customer-3/publish`, 403, {
    error: 'Not yours.',
  });
  await press('Publish');
  await see('Not yours.');
  await press('Publish');
  await see(/CUSTOMER · TERMS v3 .* PUBLISHED · accepted by 0 · legal: Kaggwa & Partners/);
  write('audience', 'merchant');
  write('title', 'Fees');
  write('content', 'Fees are …');
  write('reaccept', 'Yes');
  await press('Save draft');
  expect(sandbox.sentTo('PUT', `${TRUST}/terms`)).toEqual([
    { audience: 'MERCHANT', title: 'Fees', content: 'Fees are …', requiresReacceptance: true },
  ]);
  await see(/MERCHANT · TERMS v\d+ · Fees · DRAFT · re-acceptance/);
  write('title', 'Fees and payouts');
  write('reaccept', '');
  await press('Save draft');
  // Left blank, it stays as it is in the draft.
  expect(sandbox.sentTo('PUT', `${TRUST}/terms`).at(-1)).toMatchObject({
    title: 'Fees and payouts',
    requiresReacceptance: true,
  });
});

test('a customer is held to a rule, and an appeal is modified', async () => {
  await open('customer-violations');
  await see(/customer-2 · FALSE_REFUND_CLAIMS/);
  write('customer-violation-1-action', 'warning');
  write('customer-violation-1-reason', 'Proved');
  await press('Enforce', 0);
  await see(/customer-2 .* ENFORCED · WARNING/);
  expect(
    sandbox.sentTo('POST', `${TRUST}/customer-violations/customer-violation-1/enforce`),
  ).toEqual([{ action: 'WARNING', reason: 'Proved' }]);
  // Or the next decision would be recorded with it.
  expect(screen.getByTestId('t157-customer-violation-1-reason')).toHaveDisplayValue('');
  write('customer-appeal-1-reason', 'First time');
  await press('Modify to warning');
  expect(sandbox.sentTo('POST', `${TRUST}/customer-appeals/customer-appeal-1/decide`)).toEqual([
    { decision: 'MODIFIED', modifiedTo: 'WARNING', reason: 'First time' },
  ]);
});

test('deliveries are restricted, and a restriction ends', async () => {
  await open('delivery-restrictions');
  await see(/WARD · INELIGIBLE · all services · Ward ids: .* · FLOODED_ROADS · until /);
  write('type', 'city');
  write('services', 'standard, pudo');
  write('scope', '{"city_ids": ["jinja"]}');
  write('customerText', 'The bridge is closed.');
  write('decision', 'ineligible');
  await press('Save restriction');
  await see('CITY · INELIGIBLE · STANDARD, PUDO · City ids: jinja');
  expect(sandbox.sentTo('PUT', '/operations/delivery-restrictions')).toEqual([
    {
      restrictionType: 'CITY',
      services: ['STANDARD', 'PUDO'],
      scope: { city_ids: ['jinja'] },
      customerText: 'The bridge is closed.',
      decision: 'INELIGIBLE',
    },
  ]);
  // Customers elsewhere would read it with the next restriction.
  expect(screen.getByLabelText('What customers read')).toHaveDisplayValue('');
  await press('End', 0);
  await gone(/CITY · INELIGIBLE/);
});

test('a kind of secure location is switched with its other values as they are', async () => {
  sandbox.answer('GET', '/operations/secure-locations/pending', 500, { error: 'Not now.' });
  await open('secure-locations');
  await press('Switch off');
  await see(/OFFICE_RECEPTION · off · PIN · named person yes · approval no · max UGX 500000/);
  expect(sandbox.sentTo('PUT', '/operations/secure-locations/rules')).toEqual([
    {
      type: 'OFFICE_RECEPTION',
      enabled: false,
      verification: 'PIN',
      requiresNamedRecipient: true,
      requiresOpsApproval: false,
      maxOrderValue: 500000,
    },
  ]);
  await see('Could not load the locations that wait for approval.');
});

test.each<[string, string, string, string, (row: Row) => object]>([
  [
    'secure-locations',
    '/operations/secure-locations/rules',
    'Switch off',
    'Max order value is now 900,000',
    (rule) => ({ ...rule, max_order_value: 900000 }),
  ],
  [
    'listing-policy',
    `${TRUST}/listing-policy`,
    'APPROVE',
    'Documentation ref is now other.pdf',
    (review) => ({ ...review, documentation_ref: 'other.pdf' }),
  ],
])(
  '%s: what a colleague has changed meanwhile is not decided unseen',
  async (tab, read, label, says, changed) => {
    const { queries } = await open(tab);
    await screen.findAllByRole('button', { name: label });
    const [[, answer] = []] = queries.getQueriesData<Row[] | { queue: Row[] }>({
      queryKey: ['ops0157', tab],
    });
    const now = Array.isArray(answer)
      ? answer.map(changed)
      : { ...answer, queue: answer?.queue.map(changed) };
    await expectHeld(sandbox, {
      change: () => sandbox.answer('GET', read, 200, now),
      send: () => press(label, 0),
      says: new RegExp(says),
    });
  },
);

test('what a colleague changes while a decision is being written is told before it goes out', async () => {
  const { queries } = await open('customer-violations');
  await see(/customer-2 · FALSE_REFUND_CLAIMS/);
  write('customer-violation-1-reason', 'Proved');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ violations: Row[] }>(
        sandbox,
        `${TRUST}/customer-violations`,
        ({ violations }) => {
          for (const one of violations) one.severity = 'LOW';
        },
      );
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Dismiss', 0),
    says: /^This has changed meanwhile/,
  });
});

test('one request for help is worked without the others', async () => {
  await open('delivery-help', 'assistance-5001');
  await see('The delivery partner cannot find my gate in Ntinda.');
  expect(screen.queryByText('Analytics')).toBeNull();
  await type('Message to the customer', 'He calls you now.');
  await press('Assign to me');
  await see(/HIGH · PARTNER_CANNOT_FIND_ME · ASSIGNED/);
  // Or the customer would read it once more.
  expect(screen.getByLabelText('Message to the customer')).toHaveDisplayValue('');
  await type('Message to the customer', 'He was at the gate.');
  await type(/^Outcome/, 'delivered');
  await press('Resolve');
  expect(sandbox.sentTo('POST', '/operations/delivery-assistance/assistance-5001/resolve')).toEqual(
    [{ outcome: 'DELIVERED', resolution: 'He was at the gate.' }],
  );
  expect(sandbox.sentTo('GET', '/operations/delivery-assistance')).toEqual([]);
});

test('a refusal is told also while the request for help can no longer be read', async () => {
  const { queries } = await open('delivery-help', 'assistance-5001');
  const request = '/operations/delivery-assistance/assistance-5001';
  await screen.findByRole('button', { name: 'Escalate' });
  const [[, help] = []] = queries.getQueriesData<DeliveryHelp>({ queryKey: ['ops0157'] });
  sandbox.answerOnce('POST', `${request}/escalate`, 409, { error: 'It is closed.' });
  sandbox.answer('GET', request, 500, { error: 'Not now.' });
  // Right before the write it is still there.
  sandbox.answerOnce('GET', request, 200, help?.requests[0]);
  await press('Escalate');
  await see('Not now.');
  await see('It is closed.');
});

test('the tabs of other modules are left to them', async () => {
  await open('transport');
  expect(screen.queryAllByText(/./)).toEqual([]);
});
