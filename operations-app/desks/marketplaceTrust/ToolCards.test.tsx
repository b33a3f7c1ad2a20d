import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, see, settle } from '../../testing/steps';
import { Parcels0152Tab } from './parcels/Parcels0152Tab';
import { Returns0153Tab } from './returns/Returns0153Tab';

const sandbox = installSandbox();

const open = async (tab: string) => {
  const desk = await renderDesk(
    <>
      <Parcels0152Tab tab={tab} />
      <Returns0153Tab tab={tab} />
    </>,
    sandbox.signInAs('risk-officer'),
  );
  // Nothing goes out over what nobody has seen.
  await desk.allRead();
  return desk;
};

const write = (texts: Record<string, string>) => {
  for (const [key, text] of Object.entries(texts)) {
    const field = screen.queryByTestId(`p0152-${key}`) ?? screen.getByTestId(`r0153-${key}`);
    fireEvent.changeText(field, text);
  }
};

const SCHEDULES = '/operations/station-schedules';
const ISSUE = '/operations/tracking-issues/tracking-issue-1/resolve';

test.each<[string, Record<string, string>, string, string, unknown]>([
  [
    'stations',
    { sKind: 'h', sId: ' pudo-110 ', service: 'logistics', hours: '1 08:00-18:00 x; ;2 9:00' },
    'Save hours',
    `PUT ${SCHEDULES}/pudos/pudo-110/hours`,
    {
      service: 'LOGISTICS',
      entries: [
        { day_of_week: 1, opens_at: '08:00', closes_at: '18:00' },
        { day_of_week: 2, opens_at: '9:00' },
      ],
    },
  ],
  [
    'stations',
    { sId: 'pudo-101', exKind: 'holiday', exFrom: '2027-01-26', exReason: 'Liberation Day' },
    'Add',
    `POST ${SCHEDULES}/stations/pudo-101/exceptions`,
    { kind: 'HOLIDAY', dateFrom: '2027-01-26', dateTo: '2027-01-26', reason: 'Liberation Day' },
  ],
  [
    'coverage-delays',
    { dScope: 'pudo', dPudo: 'pudo-110', dMin: '30', dEnds: '2027-01-26T18:00:00Z' },
    'Record',
    'POST /operations/network-delays',
    {
      scope: 'PUDO',
      pudoId: 'pudo-110',
      delayMinutes: 30,
      endsAt: '2027-01-26T18:00:00Z',
      reason: '',
    },
  ],
  [
    'coverage-delays',
    { noticeId: 'delay-1' },
    'End notice',
    'DELETE /operations/network-delays/delay-1',
    undefined,
  ],
  [
    'delays',
    { delay: 'parcel-delay-1', reason: 'TRAFFIC' },
    'Close delay',
    'PATCH /operations/package-delays/parcel-delay-1',
    { resolve: true },
  ],
  [
    'delays',
    { step: 'AT_PUDO', hours: '5', scans: 'YES' },
    'Save rule',
    'PUT /operations/tracking-milestone-rules',
    { step: 'AT_PUDO', expectedHours: 5, intermediateScans: true },
  ],
  [
    'delays',
    { step: 'AWAITING_PICKUP', hours: '5' },
    'Save rule',
    'PUT /operations/tracking-milestone-rules',
    { step: 'AWAITING_PICKUP', expectedHours: 5, graceHours: 1, intermediateScans: false },
  ],
  [
    'tracking-issues',
    { issue: 'tracking-issue-1', resolution: 'Scanned twice', toStatus: 'PICKED_UP' },
    'Correct and resolve',
    `POST ${ISSUE}`,
    {
      action: 'corrected',
      resolution: 'Scanned twice',
      correction: { toStatus: 'PICKED_UP' },
    },
  ],
  [
    'return-rules',
    {
      rOpened: 'OPENED_RETURN_ALLOWED',
      rUsed: 'USED_RETURN_NOT_ALLOWED',
      rPack: 'REQUIRED',
      rSteps: ' Keep the box, ,',
      rFee: '5000',
      rEvidence: 'Yes',
    },
    'Save rule',
    'PUT /operations/return-policy-rules',
    {
      openedPolicy: 'OPENED_RETURN_ALLOWED',
      usedPolicy: 'USED_RETURN_NOT_ALLOWED',
      packagingRequirement: 'REQUIRED',
      packagingInstructions: ['Keep the box'],
      // A blank field leaves what is stored.
      requiredComponents: ['Charger'],
      returnFee: '5000',
      inspectionHours: '48',
      evidenceRequired: true,
    },
  ],
  [
    'payment-methods',
    {},
    'Keep Card off',
    'PUT /operations/payment-methods/CARD',
    { enabled: false },
  ],
])('%s: %j is sent by %s', async (tab, texts, label, request, body) => {
  await open(tab);
  const [method = '', path = ''] = request.split(' ');
  write(texts);
  await press(label);
  await waitFor(() => expect(sandbox.sentTo(method, path)).toEqual([body]));
  await settle(() => undefined);
});

const ATTEMPTS = '/operations/delivery-attempt-policy';
type Row = Record<string, unknown>;
/** An answer with one list of records. */
const inRecord =
  (place: number, change: Row) =>
  (answer: Record<string, Row[]>): void => {
    Object.assign(Object.values(answer).flat()[place] ?? {}, change);
  };

const REPLACED: [string, Record<string, string>, string, string, (answer: never) => void][] = [
  [
    'parcel-rules',
    { maxAttempts: '3' },
    'Save',
    ATTEMPTS,
    (rule: Row) => {
      rule.max_attempts = 4;
    },
  ],
  [
    'stations',
    { sId: 'pudo-101', service: 'customer', hours: '1 08:00-18:00' },
    'Save hours',
    SCHEDULES,
    ({ schedules }: { schedules: Row[] }) => {
      for (const one of schedules) if (one.id === 'pudo-101') one.customer_hours = '2 9:00-10:00';
    },
  ],
  [
    'delays',
    { delay: 'parcel-delay-1', reason: 'TRAFFIC' },
    'Save',
    '/operations/package-delays',
    inRecord(0, { reason_code: 'BREAKDOWN' }),
  ],
  [
    'delays',
    { step: 'OUT_FOR_DELIVERY', hours: '5' },
    'Save rule',
    '/operations/tracking-milestone-rules',
    inRecord(1, { expectedHours: 8 }),
  ],
  [
    'return-rules',
    { rCategory: 'shoes', rOpened: 'A', rUsed: 'B', rPack: 'REQUIRED' },
    'Save rule',
    '/operations/return-policy-rules',
    inRecord(1, { version: 2, return_fee: '7000' }),
  ],
  [
    'return-rules',
    { cComp: 'DELIVERY_FEE', cFault: 'CUSTOMER', cTreat: 'REFUNDABLE' },
    'Save',
    '/operations/refund-component-rules',
    inRecord(1, { treatment: 'HALF' }),
  ],
  [
    'tracking-issues',
    { issue: 'tracking-issue-1', resolution: 'Scanned twice' },
    'Confirm record (no change)',
    '/operations/tracking-issues',
    inRecord(0, { status: 'INVESTIGATING' }),
  ],
];

test.each(
  REPLACED.flatMap((one) => [['unread', ...one] as const, ['on the screen', ...one] as const]),
)(
  "a colleague's change that is %s: %s, %j is not sent over it by %s",
  async (standing, tab, texts, label, read, change) => {
    const { queries } = await open(tab);
    write(texts);
    await expectHeld(sandbox, {
      change: async () => {
        await changeAnswer(sandbox, read, change);
        if (standing === 'on the screen') await settle(() => queries.refetchQueries());
      },
      send: () => press(label, 0),
      says: /^This has changed meanwhile/,
    });
  },
);

test('only what its own record was before is in the way of a tool', async () => {
  await open('delays');
  write({ step: 'AT_PUDO', hours: '5', delay: 'parcel-delay-1' });
  await changeAnswer(
    sandbox,
    '/operations/tracking-milestone-rules',
    inRecord(0, { graceHours: 9 }),
  );
  await press('Save rule');
  await see('Rule saved.');
});

test('what is typed for one rule waits for its own button, whatever another one sends', async () => {
  await open('parcel-rules');
  await see('max attempts: 2');
  write({ maxAttempts: '3', allowed: 'no' });
  await changeAnswer<Row>(sandbox, ATTEMPTS, (rule) => {
    rule.max_attempts = 4;
  });
  // It reads all rules again.
  await press('Save', 1);
  await see('max attempts: 4');
  await press('Save', 0);
  await see(/^This has changed meanwhile.* Max attempts is now 4/);
  expect(sandbox.sentTo('PUT', ATTEMPTS)).toEqual([]);
  await press('Save', 0);
  await see('Attempt rule saved.');
  expect(sandbox.sentTo('PUT', ATTEMPTS)).toEqual([
    { maxAttempts: 3, retryReasons: ['CUSTOMER_UNREACHABLE', 'WRONG_ADDRESS'] },
  ]);
  // It waits until something is typed anew, though its fields keep their texts.
  expect(button('Save', 0)).toBeDisabled();
  write({ maxAttempts: '5' });
  expect(button('Save', 0)).toBeEnabled();
});

test('a parcel rule is saved, and what holds now is read again', async () => {
  await open('parcel-rules');
  await see('max attempts: 2');
  for (const save of screen.getAllByRole('button', { name: 'Save' })) expect(save).toBeDisabled();
  write({ maxAttempts: '3', retryReasons: 'BAD_WEATHER' });
  await press('Save', 0);
  await see('Attempt rule saved.');
  await see('max attempts: 3');
});

test('parcels may be inspected after a plain yes or no only', async () => {
  await open('parcel-rules');
  const save = () => button('Save', 1);
  write({ allowed: 'allowed' });
  await see('Enter yes or no.');
  expect(save()).toBeDisabled();
  write({ allowed: 'Y' });
  await settle(() => fireEvent.press(save()));
  await see('Inspection rule saved.');
  expect(sandbox.sentTo('PUT', '/operations/inspection-policies')).toEqual([{ allowed: true }]);
});

test.each<[string, string, Record<string, string>, Record<string, string>, string]>([
  [
    'stations',
    'Save hours',
    { sId: 'x', service: 'CUSTOMER' },
    { hours: 'Monday 08:00-18:00' },
    'number of its day',
  ],
  ['delays', 'Save rule', { step: 'RETRY', hours: '2' }, { scans: 'maybe' }, 'Enter yes or no.'],
  ['return-rules', 'Change', { case: 'x', who: 'MERCHANT' }, { why: ' now ' }, 'at least 5'],
])('%s: %s waits while something cannot be read', async (tab, label, right, wrong, says) => {
  await open(tab);
  write(right);
  write(wrong);
  expect(button(label)).toBeDisabled();
  await see(new RegExp(says));
});

test('the records of a tracking issue are compared, and a refusal keeps what was typed', async () => {
  await open('tracking-issues');
  write({ issue: 'tracking-issue-1' });
  // Enter only looks it up.
  fireEvent(screen.getByTestId('r0153-issue'), 'submitEditing');
  await see('status: DELIVERED');
  sandbox.answerOnce('POST', ISSUE, 409, { error: 'Somebody else is at it.' });
  await press('Investigate');
  await see('Somebody else is at it.');
  expect(screen.getByTestId('r0153-issue')).toHaveDisplayValue('tracking-issue-1');
  await see('status: DELIVERED');
  // An answer never stands under another id.
  write({ issue: 'tracking-issue-2' });
  expect(screen.queryByText('status: DELIVERED')).toBeNull();
  // What was in the way is said as it is.
  globalThis.fetch = async () => {
    throw new TypeError('Network request failed');
  };
  await press('Compare records');
  await see('No connection');
});

test('a blank field never clears a station’s week', async () => {
  await open('stations');
  write({ sId: 'pudo-101', service: 'customer' });
  expect(button('Save hours')).toBeDisabled();
  write({ hours: ' ; ' });
  expect(button('Save hours')).toBeDisabled();
});
