/*
 * Renders the accounts screen against a mocked adapter and drives it by typing, pressing and
 * reading texts. The mocks are rebuilt before each test, and the mocked list answers with whatever
 * the shared variable saved holds at that moment, so a test decides what the next read finds by
 * assigning to it. The tests start with open, which waits for the first read, and then check the
 * calls on the adapter together with what is left on the screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RequestTimeoutError } from '../offline/networkMonitor';
import { heldAnswer } from '../testing/heldAnswer';
import { button, type } from '../testing/screenSteps';
import { FinancialAccounts, type FinancialAccountsProps } from './FinancialAccounts';
import type { FinancialAccount, FinancialAccountsApi } from './financialAccount';

/**
 * The changes are spread last, so even an explicit undefined replaces a default. The id completes
 * the number: '1' gives 0700000001, ten characters.
 */
const account = (id: string, changes: Partial<FinancialAccount> = {}): FinancialAccount => ({
  id,
  accountType: 'MOBILE_MONEY',
  provider: 'MTN',
  msisdn: `070000000${id}`,
  accountHolderName: 'Amina Nakato',
  isDefault: false,
  verification: { status: 'UNVERIFIED', basis: 'Checked at the first payment.' },
  ...changes,
});
/**
 * Account 1 is the default one; account 2 has no provider at all, as its undefined overrides MTN.
 */
const SAVED = [account('1', { isDefault: true }), account('2', { provider: undefined })];

let saved: FinancialAccount[];
/**
 * Has a mock for every method of the adapter, including the code request that the component can
 * also do without.
 */
let api: Record<keyof FinancialAccountsApi, jest.Mock>;
beforeEach(() => {
  // The list mock reads this variable when it is called, not here, so assigning to it later in a
  // test is enough.
  saved = SAVED;
  api = {
    list: jest.fn(async () => saved),
    add: jest.fn(async () => {}),
    setDefault: jest.fn(async () => {}),
    remove: jest.fn(async () => {}),
    replace: jest.fn(async () => {}),
    requestChangeCode: jest.fn(async () => ({ sentTo: 'a•••@example.com' })),
  };
});

/**
 * An empty async act lets answers that are already resolved, and the state updates they cause,
 * land before the next check.
 */
const settle = () => act(async () => {});
/**
 * The loading text has to be checked before settling, since the first list has arrived afterwards.
 * The props come last, so a test can replace the adapter or the mode.
 */
async function open(props: Partial<FinancialAccountsProps> = {}) {
  render(<FinancialAccounts api={api} mode="payout" {...props} />);
  expect(screen.getByText('Loading…')).toBeOnTheScreen();
  await settle();
}
const press = async (name: string) => {
  fireEvent.press(button(name));
  await settle();
};
/** The dialog stands right after the button that opened it. */
const remove = async (id: '1' | '2') => {
  fireEvent.press(screen.getByTestId(`financial-account-remove-${id}`));
  // The id doubles as the position of the dialog's button, counted from zero. With two cards the
  // buttons run card 1, dialog, card 2 for id 1, and card 1, card 2, dialog for id 2.
  fireEvent.press(button('Remove', Number(id)));
  await settle();
};
/**
 * Gives back those of the texts that are on the screen, each once however often it appears. A
 * length equal to the number asked for means that all are there, and an empty array that none is.
 */
const shown = (...texts: string[]) => texts.filter((text) => screen.queryAllByText(text).length);

describe('where money is sent, with a code', () => {
  test('the one payout account is changed by adding another', async () => {
    await open();
    expect(shown('Payout account', 'Change where money goes')).toHaveLength(2);
    // While a code is required, the cards show neither the verification nor a way to pick another
    // default.
    expect(shown('Not yet verified', 'Checked at the first payment.', 'Send money here')).toEqual(
      [],
    );
    expect(screen.queryByTestId('financial-account-remove-1')).toBeNull();
    expect(screen.getByTestId('financial-account-remove-2')).toBeOnTheScreen();

    expect(button('Send code to my email')).toBeDisabled();
    // The blanks around the number are deliberate: the call to add below must carry it trimmed.
    await type('Phone number', ' 0701234567 ');
    await press('Send code to my email');
    expect(
      shown('We sent a 6-digit code to a•••@example.com. It works once and lasts 5 minutes.'),
    ).toHaveLength(1);
    // The first has five digits, the second six characters of which only five are digits; a code
    // needs exactly six digits.
    for (const wrong of ['12345', '12345x']) {
      await type('Code from your email', wrong);
      expect(button('Change payout account')).toBeDisabled();
    }
    await type('Code from your email', '123456');
    // Set before the press because the list is read again within the same action, right after the
    // account was added.
    saved = [];
    await press('Change payout account');
    expect(api.add).toHaveBeenCalledWith({
      accountType: 'MOBILE_MONEY',
      provider: 'MTN',
      msisdn: '0701234567',
      code: '123456',
    });
    // The new list is empty, so there is no default account and the button's label turns from
    // "Change" to "Add".
    expect(
      shown('No saved numbers yet.', 'Add payout account', 'Send code to my email'),
    ).toHaveLength(3);
    expect(screen.getByLabelText('Phone number')).toHaveDisplayValue('');
  });

  test('a bank account has fields of its own', async () => {
    await open();
    await press('Bank account (where available)');
    expect(screen.queryByLabelText('Phone number')).toBeNull();
    await type('Bank name', 'Centenary');
    await type('Bank code (SWIFT/BIC)', 'cerbugka');
    await type('Name on the account', 'Amina Nakato');
    await type('Bank account number', '3100012345');
    // Differs from the number above in its last digit, which alone keeps the code from being
    // requested.
    await type('Enter account number again', '3100012346');
    expect(button('Send code to my email')).toBeDisabled();
    await type('Enter account number again', '3100012345');
    await press('Send code to my email');
    await type('Code from your email', '123456');
    await press('Change payout account');
    // The bank code was typed in small letters and must arrive in capitals.
    expect(api.add.mock.calls[0]?.[0]).toMatchObject({ accountType: 'BANK', bankCode: 'CERBUGKA' });
  });
});

test('without a code the default can be chosen, but not removed', async () => {
  // Without a way to request a code, the screen stays in payout mode but asks for none, and the
  // default can be picked on the cards.
  await open({ api: { ...api, requestChangeCode: undefined } });
  expect(shown('Default', 'Not yet verified', 'Add a number')).toHaveLength(3);
  expect(screen.queryByTestId('financial-account-remove-1')).toBeNull();
  await press('Send money here');
  expect(api.setDefault).toHaveBeenCalledWith('2');
});

describe('numbers to pay with', () => {
  test('can all be removed, once that is confirmed', async () => {
    await open({ mode: 'payment' });
    expect(shown('Preferred', 'Use this number')).toHaveLength(2);
    fireEvent.press(screen.getByTestId('financial-account-remove-1'));
    expect(shown('Remove this account?')).toHaveLength(1);
    await press('Cancel');
    await remove('1');
    // Exactly one call also proves that the cancelled dialog before it removed nothing.
    expect(api.remove.mock.calls).toEqual([['1']]);
    // One read on opening and one after the removal.
    expect(api.list).toHaveBeenCalledTimes(2);
  });

  test('can be changed, one at a time', async () => {
    await open({ mode: 'payment' });
    fireEvent.press(screen.getByTestId('financial-account-change-1'));
    await type('New Mobile Money number', '0709999999');
    // Opening the form of account 2 closes that of account 1, and the number typed there must not
    // be carried over to another account.
    fireEvent.press(screen.getByTestId('financial-account-change-2'));
    expect(screen.getByLabelText('New Mobile Money number')).toHaveDisplayValue('');
    // Nine characters, one fewer than the number that is accepted below.
    await type('New Mobile Money number', '070999999');
    expect(button('Save new number')).toBeDisabled();
    await type('New Mobile Money number', ' 0709999999');
    await press('Save new number');
    // Account 2 was saved without a provider, and MTN is sent for it.
    expect(api.replace).toHaveBeenCalledWith('2', {
      accountType: 'MOBILE_MONEY',
      provider: 'MTN',
      msisdn: '0709999999',
    });
    expect(screen.queryByLabelText('New Mobile Money number')).toBeNull();
  });

  test('only networks on offer can be chosen', async () => {
    await open({ mode: 'payment', providers: ['AIRTEL'] });
    // The number is long enough, but the draft starts with MTN, which is not on offer here, so a
    // network has to be chosen first.
    await type('Phone number', '0751234567');
    expect(button('Add account')).toBeDisabled();
    await press('Airtel Money');
    expect(button('Add account')).toBeEnabled();
  });
});

describe('failures', () => {
  test('one action runs at a time, and a refusal is shown', async () => {
    await open({ mode: 'payment' });
    api.setDefault.mockRejectedValue(new Error('Not now.'));
    // The handler is taken once and called twice inside one act, before a new render could disable
    // the button. What stops the second call must therefore not depend on the button being
    // disabled.
    const { onClick } = button('Use this number').props;
    act(() => {
      onClick();
      onClick();
    });
    await settle();
    expect(shown('Not now.')).toHaveLength(1);
    expect(api.setDefault).toHaveBeenCalledTimes(1);
    // After a plain refusal nothing has changed, so the read on opening stays the only one.
    expect(api.list).toHaveBeenCalledTimes(1);
    expect(button('Use this number')).toBeEnabled();
  });

  test('after one that may have gone through, the accounts are read again', async () => {
    await open({ mode: 'payment' });
    const timeOut = new RequestTimeoutError(true);
    api.remove.mockRejectedValue(timeOut);
    // The removal is rejected, yet the next read no longer finds account 2. The card can disappear
    // only if the list is read again after this kind of error.
    saved = [account('1')];
    await remove('2');
    expect(shown(timeOut.message)).toHaveLength(1);
    expect(screen.queryByTestId('financial-account-2')).toBeNull();
  });

  test('a list that could not be read says so and can be read again, and another owner has their own', async () => {
    // Only the first read fails; the retry gets the mock's usual answer.
    api.list.mockRejectedValueOnce(new Error(''));
    await open();
    expect(shown('Could not load accounts')).toHaveLength(1);
    expect(shown('Loading…')).toEqual([]);
    await press('Check account again');
    expect(shown('Could not load accounts', 'Check account again')).toEqual([]);
    expect(screen.getByTestId('financial-account-1')).toBeOnTheScreen();

    const others = { ...api, list: async () => [account('9')] };
    screen.rerender(<FinancialAccounts api={others} mode="payout" />);
    // Checked before settling: the former owner's accounts must be gone at once, not only when the
    // new list has arrived.
    expect(screen.queryByTestId('financial-account-1')).toBeNull();
    await settle();
    expect(screen.getByTestId('financial-account-9')).toBeOnTheScreen();
  });

  test('the accounts are there also when their adapter is replaced while an action runs', async () => {
    await open({ mode: 'payment' });
    const { answer, give } = heldAnswer();
    api.setDefault.mockReturnValue(answer);
    await press('Use this number');
    const others = { ...api, list: async () => [account('9')] };
    screen.rerender(<FinancialAccounts api={others} mode="payment" />);
    await settle();
    // The action begun with the former adapter ends only now, after the new list was read. It must
    // neither bring back the loading text nor take the new accounts away.
    await act(async () => give(undefined));
    expect(shown('Loading…')).toEqual([]);
    expect(screen.getByTestId('financial-account-9')).toBeOnTheScreen();
  });
});

describe('step by step', () => {
  // Leaves a form that is ready to submit: valid details, a code requested for them and six digits
  // typed.
  const openForm = async () => {
    await open({ simplifiedPayout: true });
    expect(screen.queryByLabelText('Phone number')).toBeNull();
    await press('Change where I receive money');
    await type('Phone number', '0701234567');
    await press('Send code to my email');
    await type('Code from your email', '123456');
  };

  test('a code counts only for the details it was asked for', async () => {
    await openForm();
    // Only the last digit changes and the number is still valid, so it is the forgotten code that
    // disables the button.
    await type('Phone number', '0701234568');
    expect(screen.queryByLabelText('Code from your email')).toBeNull();
    expect(button('Change payout account')).toBeDisabled();
    await press('Send code to my email');
    await type('Code from your email', '654321');
    await press('Change payout account');
    expect(api.add).toHaveBeenCalledTimes(1);
    // The form closes by itself once the account was added.
    expect(screen.queryByLabelText('Phone number')).toBeNull();
  });

  test('a failure drops the code and hides the form until the list was read', async () => {
    await openForm();
    api.add.mockRejectedValue(new Error('Wrong code.'));
    await press('Change payout account');
    expect(shown('Wrong code.')).toHaveLength(1);
    expect(screen.queryByLabelText('Phone number')).toBeNull();
    await press('Check account again');
    // The typed details outlive the failure, while the code has to be requested anew.
    expect(screen.getByLabelText('Phone number')).toHaveDisplayValue('0701234567');
    expect(screen.queryByLabelText('Code from your email')).toBeNull();
  });
});
