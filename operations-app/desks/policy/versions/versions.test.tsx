import { screen } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  gone,
  press,
  pressInDialog,
  see,
  type,
} from '../../../testing/steps';
import { AgentPolicyPanel } from './AgentPolicyPanel';
import { CommissionPolicyPanel } from './CommissionPolicyPanel';

const sandbox = installSandbox();
const COMMISSION = '/operations/policy/commission';
const AGENT = '/operations/policy/agent';
const SAVE = 'Save new version';
const FROM = 'Effective from (YYYY-MM-DD)';

const load = async (asksFor: string, id: string) => {
  await type(asksFor, id);
  await press('Load');
};

describe('commission', () => {
  const RATE = 'Commission rate (e.g. 0.10000)';
  const DELIVERY = 'Delivery commission rate (e.g. 0.15000)';
  const open = () => renderDesk(<CommissionPolicyPanel />, sandbox.signInAs('country-ceo'));
  const fill = async (rate = '0.07') => {
    await load('category id', ' fashion ');
    await see('0.10000');
    await type(RATE, rate);
    await type(DELIVERY, '.2');
    await type(FROM, '2027-03-01');
  };

  test('a new version is confirmed, and closes the one in force', async () => {
    await open();
    expect(screen.queryByText('Add a new version')).toBeNull();
    await fill();
    for (const [label, wrong, right] of [
      [RATE, '1.5', '1'],
      [RATE, '10%', '0.07'],
      [DELIVERY, '', '.2'],
      [FROM, '2027-02-30', '2027-03-01'],
    ] as const) {
      await type(label, wrong);
      expect(button(SAVE)).toBeDisabled();
      await type(label, right);
      expect(button(SAVE)).toBeEnabled();
    }
    await press(SAVE);
    await see(
      'Category fashion: commission 7%, delivery commission 20%, from 2027-03-01. Past orders are unaffected.',
    );
    expect(sandbox.sentTo('POST', COMMISSION)).toEqual([]);
    await pressInDialog('Confirm');
    await see('0.07');
    expect(sandbox.sentTo('POST', COMMISSION)).toEqual([
      {
        categoryId: 'fashion',
        commissionRate: '0.07',
        deliveryCommissionRate: '.2',
        effectiveFrom: '2027-03-01T00:00:00.000Z',
      },
    ]);
    // The newest stands on top, and alone is current.
    expect(screen.getAllByText(/→ /).map(({ props }) => /current$/.test(props.children))).toEqual([
      true,
      false,
      false,
    ]);
  });

  test('a refused save keeps the question open, and what was typed', async () => {
    await open();
    await fill();
    sandbox.answerOnce('POST', COMMISSION, 409, { error: 'Not from that day.' });
    await press(SAVE);
    await pressInDialog('Confirm');
    await see('Not from that day.');
    expect(await screen.findByLabelText(RATE)).toHaveDisplayValue('0.07');
    await pressInDialog('Confirm');
    await gone(/^Category fashion/);
    await see('Saved. It applies from 2027-03-01.');
    // The same version can't go out once more.
    expect(await screen.findByLabelText(RATE)).toHaveDisplayValue('0.07');
    expect(button(SAVE)).toBeDisabled();
  });

  test('nothing goes out on rates that somebody else has changed', async () => {
    await open();
    await fill();
    await press(SAVE);
    await expectHeld(sandbox, {
      change: () => sandbox.answer('GET', `${COMMISSION}?categoryId=fashion`, 200, []),
      send: () => pressInDialog('Confirm'),
    });
    expect(buttonInDialog('Confirm')).toBeDisabled();
  });

  test('a failed read is no empty history, and another category can be loaded', async () => {
    await open();
    await load('category id', 'nothing');
    await see('Could not load commission history.');
    expect(screen.queryByText(/^No commission policy versions/)).toBeNull();
    expect(screen.queryByText('Add a new version')).toBeNull();
    await load('category id', 'sandals');
    await see('No commission policy versions for this category yet.');
    await see('Add a new version');
  });
});

describe('agent auto-approve', () => {
  const AMOUNT = 'Max auto-approve amount (blank = no cap)';
  const open = () => renderDesk(<AgentPolicyPanel />, sandbox.signInAs('country-ceo'));

  test('a tool without a rule gets one; a blank amount means no cap', async () => {
    await open();
    await load('tool name', 'cancel_order');
    await see('No agent policy currently effective for this tool.');
    await type(FROM, '2026-01-01');
    await type(AMOUNT, '-5');
    expect(button(SAVE)).toBeDisabled();
    await type(AMOUNT, ' ');
    await press(SAVE);
    await see('Tool cancel_order: maximum auto-approval no cap, from 2026-01-01.');
    await pressInDialog('Confirm');
    await see(/^Currently effective: max auto-approve/);
    await see('(no cap)');
    expect(sandbox.sentTo('POST', AGENT)).toEqual([
      { toolName: 'cancel_order', effectiveFrom: '2026-01-01T00:00:00.000Z' },
    ]);
  });

  test('a version that begins later is reported, and the rule in force stays', async () => {
    await open();
    await load('tool name', 'approve_refund');
    await see('20000');
    await type(AMOUNT, '50000');
    await type(FROM, '2099-01-01');
    await press(SAVE);
    await pressInDialog('Confirm');
    await see('Saved. It applies from 2099-01-01.');
    await see('20000');
  });

  test('a rule that could not be read is not reported as none', async () => {
    await open();
    await load('tool name', 'unknown');
    await see('Could not load the existing tool rule.');
    await see('Rule unavailable');
    expect(screen.queryByText('Add a new version')).toBeNull();
    await load('tool name', 'approve_refund');
    await see('20000');
  });
});
