import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { RequestTimeoutError } from '../offline/networkMonitor';
import { heldAnswer } from '../testing/heldAnswer';
import { partnerService } from '../testing/partnerService';
import { refusal } from '../testing/refusal';
import { button, press, see, settle, type } from '../testing/screenSteps';
import type { PayoutCardApi, PayoutSummary } from './payoutRecords';
import { RequestPayoutCard } from './RequestPayoutCard';

const AMOUNT = 'How much? (UGX)';
const UNCONFIRMED = 'We could not confirm the request. Check your money before trying again.';

const field = () => screen.getByLabelText(AMOUNT);
const seeAll = async (...texts: string[]) => {
  for (const text of texts) await see(text);
};
const absent = (...texts: string[]) => {
  for (const text of texts) expect(screen.queryByText(text)).toBeNull();
};

async function open(api: PayoutCardApi = partnerService().payoutApi) {
  const view = render(<RequestPayoutCard api={api} />);
  await settle(() => {});
  return view;
}

/** A service whose summary and answers the test decides. */
const scripted = (changes: Partial<PayoutSummary> = {}) => {
  const { payoutApi } = partnerService();
  const get = jest.fn(async () => ({ ...(await payoutApi.get()), ...changes }));
  return { get, request: jest.fn<Promise<PayoutSummary>, [string, string]>(get) };
};

test('the fee is told before money is asked for, and a request is recorded', async () => {
  await open();
  await type(AMOUNT, '20000');
  await seeAll('Fee: UGX 1,000', 'Total taken from your balance: UGX 21,000');
  await press('Withdraw UGX 20,000');
  await seeAll(
    'Withdrawal request recorded. Check its status below.',
    "Today's request: UGX 20,000",
    'UGX 99,000',
  );
  expect(field()).toHaveDisplayValue('');
});

test('a lost answer pays nothing twice', async () => {
  const service = partnerService();
  await open(service.payoutApi);
  service.next('answer lost');
  await type(AMOUNT, '50000');
  await press('Withdraw UGX 50,000');
  await seeAll(UNCONFIRMED, "Today's request: UGX 50,000");
  expect(field().props.editable).toBe(false);
  await press('Check my money');
  expect(button('Withdraw UGX 50,000')).toBeDisabled();
  expect(service.payouts).toHaveLength(1);
});

test.each([new Error('No connection'), refusal(408), refusal(429), refusal(503)])(
  'after "%s" only the same request can be repeated',
  async (failure) => {
    const api = scripted();
    await open(api);
    await type(AMOUNT, ' 50000 ');
    api.request.mockRejectedValueOnce(failure);
    await press('Withdraw UGX 50,000');
    await see(UNCONFIRMED);
    expect(field().props.editable).toBe(false);
    await press('Withdraw UGX 50,000');
    const [first, second] = api.request.mock.calls;
    expect(second).toEqual(first);
    expect(first).toEqual(['50000', expect.stringMatching(/^payout-[0-9a-z]+-[0-9a-z]{1,8}$/)]);
    absent('Check my money', UNCONFIRMED);
  },
);

test('a refused request is told in the service’s words, and the next one is another', async () => {
  const api = scripted();
  await open(api);
  await type(AMOUNT, '50000');
  api.request.mockRejectedValueOnce(refusal(422, 'Your number is being checked.'));
  await press('Withdraw UGX 50,000');
  await see('Your number is being checked.');
  await type(AMOUNT, '60000');
  await press('Withdraw UGX 60,000');
  const [[, first], [, second]] = api.request.mock.calls as [[string, string], [string, string]];
  expect(second).not.toBe(first);
});

test('a double press sends once', async () => {
  const api = scripted();
  await open(api);
  await type(AMOUNT, '50000');
  const { answer, give } = heldAnswer<PayoutSummary>();
  api.request.mockReturnValue(answer);
  const { onClick } = button('Withdraw UGX 50,000').props;
  act(() => {
    onClick();
    onClick();
  });
  await settle(() => {});
  expect(api.request).toHaveBeenCalledTimes(1);
  await settle(async () => give(await api.get()));
});

test('without a first answer there is only the failure; later the money stays below it', async () => {
  const api = scripted();
  api.get.mockRejectedValueOnce(new Error('Out of order.'));
  await open(api);
  await seeAll('Could not load your payouts.', 'Out of order.');
  expect(screen.queryByLabelText(AMOUNT)).toBeNull();
  await press('Try again');
  await type(AMOUNT, '50000');
  api.request.mockRejectedValueOnce(refusal(503));
  api.get.mockRejectedValueOnce(new Error('Out of order.'));
  await press('Withdraw UGX 50,000');
  await seeAll('Could not load your payouts.', 'UGX 120,000', UNCONFIRMED);
});

test('closed requests say why, and send nothing that was typed before', async () => {
  const api = scripted({
    blocked: { message: 'Your account is under review.' },
    entity: 'COMPANY',
  });
  await open(api);
  await seeAll('Your account is under review.', 'Company money available');
  expect(screen.queryByLabelText(AMOUNT)).toBeNull();
  expect(button('Withdraw money')).toBeDisabled();
});

describe('held earnings', () => {
  test('another payout option is chosen, then saved', async () => {
    const service = partnerService();
    const setPolicy = jest.fn(service.payoutApi.setPolicy as (code: string) => never);
    await open({ ...service.payoutApi, setPolicy });
    expect(button('Save payout option')).toBeDisabled();
    fireEvent.press(screen.getByRole('radio', { name: 'All after the return period' }));
    await see('Not saved yet');
    setPolicy.mockRejectedValueOnce(new Error('') as never);
    await press('Save payout option');
    await seeAll('Could not save the payout option. Try again.', 'Not saved yet');
    await press('Save payout option');
    await see('Payout option saved. It applies to orders delivered from now on.');
    absent('Not saved yet');
    expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName(
      'All after the return period',
    );
  });

  test('a payout option whose answer was lost shows as it stands', async () => {
    const { payoutApi } = partnerService();
    const setPolicy = async (code: string) => {
      await payoutApi.setPolicy?.(code);
      throw new RequestTimeoutError(true);
    };
    await open({ ...payoutApi, setPolicy });
    fireEvent.press(screen.getByRole('radio', { name: 'All after the return period' }));
    await press('Save payout option');
    await waitFor(() => absent('Not saved yet'));
    expect(screen.queryByText(/^No answer from Vemora/)).toBeNull();
  });

  test('what is held, owed and invoiced is explained', async () => {
    await open();
    await seeAll(
      'For refunds paid to customers',
      'You owe Vemora UGX 7,500',
      'UGX 7,500 owed',
      'Overdue',
      'UGX 8,000 · Awaiting equipment acceptance',
      'UGX 2,500 used for a refund',
      'Returns are taken from what is held.',
    );
  });

  test('without a hold only debts are left of it', async () => {
    await open(scripted({ payoutPolicy: null }));
    await seeAll('You owe Vemora UGX 7,500', 'Invoices from Vemora');
    absent('Held, not available yet', 'Payout option', 'Earnings by order');
  });

  test('a hold that waits for a dispute, and one that is fixed', async () => {
    const policy = (await partnerService().payoutApi.get()).payoutPolicy;
    if (!policy) throw new Error('The service tells of no hold.');
    const payoutPolicy = { ...policy, nextReleaseAt: undefined, options: [], statement: [] };
    await open(scripted({ payoutPolicy }));
    await seeAll(
      'Waiting for a return, refund or dispute to close',
      'Fixed payout hold',
      'No delivered orders yet',
    );
  });
});
