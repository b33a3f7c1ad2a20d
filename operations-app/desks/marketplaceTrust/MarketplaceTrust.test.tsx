import { fireEvent, screen } from '@testing-library/react-native';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, enter, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { AREAS } from './areas';
import { MarketplaceTrust } from './MarketplaceTrust';
import { TOOL_MODULES } from './toolTabs';

const sandbox = installSandbox();
const ROOT = '/operations/marketplace-trust';
const SEARCH = 'Find a business or product in this list';

const open = (params?: { tab?: string; foodOrderId?: string }) =>
  renderDesk(<MarketplaceTrust />, sandbox.signInAs('risk-officer'), {
    route: 'MarketplaceTrust',
    params,
  });
const goTo = async (label: string) => {
  const tab = screen.getByRole('tab', { name: label });
  await settle(() => tab.props.onClick());
};

test('every tool stands in one area', () => {
  const placed = AREAS.flatMap(({ sections }) => sections);
  const served = TOOL_MODULES.flatMap(({ tabs }) => tabs.map(({ key }) => key));
  expect([...placed].sort()).toEqual([...served].sort());
  expect(new Set(placed).size).toBe(44);
});

test('a business is approved or rejected, and a refusal is told in the dialog', async () => {
  await open();
  await type(SEARCH, '  LAROO ');
  await gone('Kololo Pork Joint');
  await press('Review business');
  await see(
    /^Laroo General Supplies Ltd · limited company · Patrick Ojok · .* · submitted .* · merchant id merchant-9$/,
  );
  await press('Reject: business not found');
  await see('Reject verification for Laroo General Store: business not found?');
  await pressInDialog('Confirm');
  await see('Done.');
  expect(sandbox.sentTo('POST', `${ROOT}/merchant-verifications/merchant-9/decide`)).toEqual([
    { decision: 'reject', reasonCode: 'BUSINESS_NOT_FOUND' },
  ]);
  await type(SEARCH, 'kololo');
  await press('Review business');
  await press('Approve');
  await pressInDialog('Confirm');
  await see('A verification check has failed or must be reviewed first.');
  await see('Approve verification for Kololo Pork Joint?');
  await pressInDialog('Cancel');

  // Another section begins without any of it.
  await goTo('Reported requests');
  await see('Used car battery');
  expect(screen.getByLabelText(SEARCH)).toHaveDisplayValue('');
});

test('a business that changed meanwhile is not decided on', async () => {
  await open();
  await screen.findAllByRole('button', { name: 'Review business' });
  await type(SEARCH, 'Laroo');
  await press('Review business');
  await press('Approve');
  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', `${ROOT}/merchant-verifications`, 200, {
        verifications: [],
        rejection_reasons: [],
      }),
    send: () => pressInDialog('Confirm'),
  });
  expect(button('Confirm')).toBeDisabled();
});

test('a list that could not be read again shows nothing to decide on', async () => {
  const { queries } = await open({ tab: 'requests' });
  await see('Used car battery');
  sandbox.answer('GET', `${ROOT}/product-requests`, 500, { error: 'Not now.' });
  await settle(() => queries.refetchQueries());
  await see('Not now.');
  expect(screen.queryByRole('button', { name: 'Review report' })).toBeNull();
});

test('complaints about one order come first, and keep their place', async () => {
  await open({ foodOrderId: 'order-00000987' });
  await see('Food complaints for this order');
  await press('aging');
  await goTo('Privacy access');
  expect(screen.queryByText('Food complaints for this order')).toBeNull();
  await goTo('Dispute cases');
  expect(button('aging')).toBeSelected();
});

test('a decision that somebody is writing is kept while they read up in another section', async () => {
  await open({ tab: 'listing-policy' });
  const note = /^Internal decision note/;
  fireEvent.changeText((await screen.findAllByLabelText(note))[0], 'Another model');
  await goTo('Listing appeals');
  await goTo('Listing reviews');
  await screen.findByDisplayValue('Another model');
});

test('what is asked of listings is typed over several visits', async () => {
  await open({ tab: 'attributes' });
  await type('Key (for example ram)', 'RAM');
  await goTo('Tax rules');
  await goTo('Category attributes');
  expect(button('Save attribute')).toBeDisabled();
  await type('Label customers see', 'Memory');
  await type('Type (TEXT, NUMBER, BOOLEAN)', '');
  const values = 'Allowed values, comma separated (optional)';
  await type(values, '4, , 8,');
  // Enter can't know whether merchants must fill it.
  await enter(values);
  await press('Save as required');
  await see('Done.');
  await see('every category · ram · text · required · filter');
  expect(sandbox.sentTo('PUT', '/operations/category-attributes')).toEqual([
    {
      categoryId: null,
      key: 'ram',
      label: 'Memory',
      dataType: 'TEXT',
      unit: null,
      options: ['4', '8'],
      required: true,
    },
  ]);
});

test('what is stored of an attribute stands in its fields, and only the change goes over it', async () => {
  const attributes = '/operations/category-attributes';
  const stored = {
    attribute_id: 'a-1',
    category_id: null,
    key: 'ram',
    label: 'Memory',
    data_type: 'NUMBER',
    unit: 'GB',
    options: ['4', '8'],
    required: false,
    filterable: true,
    active: true,
  };
  sandbox.answer('GET', attributes, 200, { attributes: [stored] });
  const { queries } = await open({ tab: 'attributes' });
  await see(/^every category · ram/);
  await type('Key (for example ram)', 'ram');
  await type('Label customers see', 'RAM');
  expect(screen.getByLabelText('Unit, optional (GB, cm, W)')).toHaveDisplayValue('GB');
  await expectHeld(sandbox, {
    change: async () => {
      sandbox.answer('GET', attributes, 200, { attributes: [{ ...stored, unit: 'MB' }] });
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Save attribute'),
    says: /^This has changed meanwhile.* Unit is now Mb/,
  });
  await press('Save attribute');
  await see('Done.');
  expect(sandbox.sentTo('PUT', attributes)).toEqual([
    {
      categoryId: null,
      key: 'ram',
      label: 'RAM',
      dataType: 'NUMBER',
      unit: 'MB',
      options: ['4', '8'],
      required: false,
    },
  ]);
});

const labelOf = (section = '') =>
  TOOL_MODULES.flatMap(({ tabs }) => tabs).find(({ key }) => key === section)?.label ?? '';

test.each<[string, string, string, Record<string, string>]>([
  [
    'verification-checks',
    'Request information',
    `${ROOT}/merchant-verifications/merchant-7/request-information`,
    { merchant: 'merchant-7', chtype: 'CONTACT', chn: 'Which number?' },
  ],
  [
    'verification-checks',
    'Require re-verification',
    `${ROOT}/merchant-verifications/merchant-7/require-reverification`,
    { merchant: 'merchant-7', chn: 'The shop has moved' },
  ],
  [
    'enforcement',
    'Record',
    `${ROOT}/violations`,
    { vmerchant: 'merchant-7', vcode: 'FAKE', vdesc: 'Copies' },
  ],
  [
    'parcel-exceptions',
    'Hold',
    '/operations/packages/package-1/hold',
    { pkg: 'package-1', holdReason: 'DAMAGED' },
  ],
  ['policies', 'Create draft', `${ROOT}/policies`, { domain: 'PRODUCT', draftTitle: 'Toys' }],
  [
    'coverage-delays',
    'Record',
    '/operations/network-delays',
    { dScope: 'PUDO', dPudo: 'pudo-110', dMin: '30', dEnds: '2031-01-04T10:00:00Z' },
  ],
])('%s: "%s" goes out again only by who has checked', async (section, label, path, texts) => {
  sandbox.answer('POST', path, 200, {});
  await open({ tab: section });
  const send = async () => {
    for (const [key, text] of Object.entries(texts))
      fireEvent.changeText(await screen.findByTestId(new RegExp(`-${key}$`)), text);
    await press(label);
  };
  sandbox.loseAnswer();
  await send();
  await see(/may have gone through/);
  const neighbours = AREAS.find(({ sections }) => sections.includes(section))?.sections;
  await goTo(labelOf(neighbours?.find((one) => one !== section)));
  await goTo(labelOf(section));
  await send();
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', path)).toHaveLength(1);
  await press(label);
  await gone(/^The last one may have gone through/);
  expect(sandbox.sentTo('POST', path)).toHaveLength(2);
});
