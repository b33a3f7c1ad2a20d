import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { SavedPayoutAccount } from '../../account/onboardingRecords';
import { refusal } from '../../testing/refusal';
import { press, see, type } from '../../testing/screenSteps';
import { PayoutFields } from './PayoutFields';
import { describePayout } from './payoutAccounts';

test.each<[Partial<SavedPayoutAccount>, string]>([
  [
    { accountType: 'BANK', bankName: 'Stanbic', accountNumberMasked: '••12' },
    'Bank: Stanbic ••12 ()',
  ],
  [
    { accountType: 'MOBILE_MONEY', provider: 'MTN', msisdnMasked: '••567' },
    'MTN Mobile Money: ••567',
  ],
  [{ accountType: 'MOBILE_MONEY', provider: 'OTHER' }, 'Airtel Money: '],
])('%p reads "%s"', (account, line) => {
  expect(describePayout({ id: '1', accountType: 'BANK', ...account })).toBe(line);
});

const SAVED: SavedPayoutAccount = {
  id: 'mtn',
  accountType: 'MOBILE_MONEY',
  provider: 'MTN',
  msisdnMasked: '••567',
};
const add = jest.fn();
const remove = jest.fn();
beforeEach(() => jest.resetAllMocks());

function Host({ saved = [] }: { saved?: SavedPayoutAccount[] }) {
  const [accounts, setAccounts] = useState(saved);
  return (
    <PayoutFields
      required
      accounts={accounts}
      onAdd={async (account) => {
        await add(account);
        setAccounts([SAVED]);
      }}
      onRemove={async (id) => {
        await remove(id);
        setAccounts([]);
      }}
    />
  );
}

const pick = (method: string) => fireEvent.press(screen.getByRole('radio', { name: method }));

test('an account is sent as it was typed, and a failure keeps all of it', async () => {
  add.mockRejectedValueOnce(refusal(400, 'This number is not registered.'));
  render(<Host />);
  pick('Bank account (where enabled)');
  await type('Account holder name', 'Grace Namuli ');
  pick('MTN Mobile Money');
  await type('Mobile money number', '0701234567');
  await press('Add payout account');
  await see('This number is not registered.');
  expect(screen.getByLabelText('Mobile money number')).toHaveDisplayValue('0701234567');
  await press('Add payout account');
  await see('MTN Mobile Money: ••567');
  expect(add).toHaveBeenLastCalledWith({
    accountType: 'MOBILE_MONEY',
    provider: 'MTN',
    msisdn: '0701234567',
    accountHolderName: 'Grace Namuli ',
  });
  expect(screen.queryByText('Add payout account')).toBeNull();
});

test('a bank account has every field, empty ones too', async () => {
  render(<Host />);
  pick('Bank account (where enabled)');
  await type('Bank', 'Stanbic');
  await press('Add payout account');
  expect(add).toHaveBeenCalledWith({
    accountType: 'BANK',
    bankName: 'Stanbic',
    bankCode: '',
    accountNumberConfirmation: '',
    accountNumber: '',
    accountHolderName: '',
  });
});

test('removing the account makes room for another; a second press does nothing', async () => {
  render(<Host saved={[SAVED]} />);
  expect(screen.queryByRole('radio')).toBeNull();
  const removing = screen.getByRole('button', { name: 'Remove' });
  fireEvent.press(removing);
  fireEvent.press(removing);
  await see('Add your payout account');
  expect(remove).toHaveBeenCalledTimes(1);
});
