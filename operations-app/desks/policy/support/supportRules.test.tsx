import { screen, waitFor } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, settle, type } from '../../../testing/steps';
import { AutomationsPanel } from './AutomationsPanel';
import { SupportTimersPanel } from './SupportTimersPanel';

const sandbox = installSandbox();
const TIMERS = '/operations/support-sla-policies';
const RULES = '/operations/automation-rules';
const SAVED = 'Saved. Recorded with your name.';

describe('support timers', () => {
  const END = 'End this timer (uses the reason below)';
  const open = () => renderDesk(<SupportTimersPanel />, sandbox.signInAs('country-ceo'));

  test('a timer is saved, and another is ended at once, with the reason of the same field', async () => {
    await open();
    await see('Any category · URGENT · first response 10 min · resolution 120 min');
    await see('Payment · any priority · first response 30 min · resolution — min');
    await type('Reason', ' Ramadan ');
    expect(button('Save timer')).toBeDisabled();
    await choose('Priority', 'high');
    await type('Resolution (minutes)', '240');
    await type('Reason', ' Now ');
    expect(button('Save timer')).toBeDisabled();
    await type('Reason', 'Ramadan');
    await press('Save timer');
    await see('Any category · HIGH · first response — min · resolution 240 min');
    await see(SAVED);
    // It would speak of what is typed since.
    await type('Resolution (minutes)', '200');
    await gone(SAVED);
    await type('Resolution (minutes)', '240');
    expect(sandbox.sentTo('POST', TIMERS)).toEqual([
      {
        category: null,
        priority: 'HIGH',
        first_response_minutes: null,
        resolution_minutes: '240',
        reason: 'Ramadan',
      },
    ]);

    sandbox.answerOnce('POST', `${TIMERS}/timer-1/end`, 403, { error: 'Not yours to end.' });
    // The reason has gone with the timer that was saved.
    expect(button(END, 0)).toBeDisabled();
    await type('Reason', 'Too strict');
    await press(END, 0);
    await see('Not yours to end.');
    expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Too strict');
    await press(END, 0);
    await see(SAVED);
    await waitFor(() => expect(screen.getAllByRole('button', { name: END })).toHaveLength(2));
    expect(sandbox.sentTo('POST', `${TIMERS}/timer-1/end`).at(-1)).toEqual({
      reason: 'Too strict',
    });
  });

  test('a timer that a colleague has changed meanwhile is neither ended nor replaced unseen', async () => {
    const { queries } = await open();
    await see(/^Any category · URGENT/);
    await type('Reason', 'Ramadan');
    const changed = (minutes: number) => () =>
      sandbox.answer('GET', TIMERS, 200, {
        active: [
          {
            support_sla_policy_id: 'timer-1',
            category: null,
            priority: 'URGENT',
            first_response_minutes: minutes,
            resolution_minutes: null,
          },
        ],
      });
    await expectHeld(sandbox, { change: changed(5), send: () => press(END, 0) });
    await choose('Priority', 'urgent');
    await type('Resolution (minutes)', '60');
    await expectHeld(sandbox, {
      change: async () => {
        changed(7)();
        // The screen reads it before the press.
        await settle(() => queries.refetchQueries());
      },
      send: () => press('Save timer'),
      says: /^This has changed meanwhile.* First response/,
    });
  });

  test('a new time for one of the two leaves the other', async () => {
    await open();
    await see(/^Payment · any priority/);
    await type('Category (blank = any)', 'Payment');
    await type('Reason', 'Ramadan');
    expect(button('Save timer')).toBeDisabled();
    await type('Resolution (minutes)', '240');
    await press('Save timer');
    await see('Payment · any priority · first response 30 min · resolution 240 min');
  });

  test('who ends a timer while another one is typed is told that it has ended', async () => {
    await open();
    await type('Resolution (minutes)', '240');
    await type('Reason', 'Too strict');
    await press(END, 0);
    await see(SAVED);
  });

  test('without a timer the service says what that means', async () => {
    sandbox.answer('GET', TIMERS, 200, { active: [], when_not_set: 'Nothing is ever due.' });
    await open();
    await see('Nothing is ever due.');
  });
});

describe('automations', () => {
  const WHY = 'Reason for switching or changing a rule';
  const open = () => renderDesk(<AutomationsPanel />, sandbox.signInAs('country-ceo'));

  test('a new rule is off; it is tested without a reason, and switched with one', async () => {
    sandbox.answerOnce('GET', RULES, 200, []);
    await open();
    await see('No automations yet.');
    await type('Name', 'Late');
    await type('Tag', '  ');
    expect(button('Create (off, preview)')).toBeDisabled();
    await type('Tag', 'late');
    await choose('Action', 'Alert a worker');
    expect(button('Create (off, preview)')).toBeDisabled();
    await type('Worker id to alert', 'support-officer');
    await press('Create (off, preview)');
    await see(SAVED);
    await see('When a support case opens: alert worker support-officer. Last runs: none.');
    await see('off');
    expect(sandbox.sentTo('POST', RULES)).toEqual([
      {
        name: 'Late',
        trigger: 'SUPPORT_CASE_OPENED',
        action: 'ALERT',
        conditions: {},
        action_params: { operator_id: 'support-officer' },
      },
    ]);
    // Pressed once more by a slip, it makes no second one.
    expect(button('Create (off, preview)')).toBeDisabled();
    const TESTED = /^Test: of the last \d+ cases, it would have acted on \d+\.$/;
    await press('Test on recent cases', 2);
    await see(TESTED);
    await press('Test on recent cases', 1);
    await waitFor(() => expect(screen.getAllByText(TESTED)).toHaveLength(2));
    await type(WHY, 'Now');
    expect(button('Switch on')).toBeDisabled();
    await type(WHY, 'Trial');
    await press('Switch on');
    await gone('off');
  });

  test('a rule that has moved on is decided only as it is now', async () => {
    await open();
    await see(
      'When a support case opens with category Payment, priority URGENT: alert worker finance-officer. Last runs: alerted, alerted.',
    );
    const STATE = `${RULES}/automation-1/state`;
    await type(WHY, 'Too many alerts');
    const { token } = sandbox.signInAs('ceo');
    await fetch(STATE, {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}` },
      body: JSON.stringify({ enabled: false, expectedVersion: 4, reason: 'Elsewhere' }),
    });
    await press('Back to preview');
    await see('off');
    expect(screen.queryByText(SAVED)).toBeNull();
    await press('Back to preview');
    await see(SAVED);
    const change = { mode: 'PREVIEW', reason: 'Too many alerts' };
    expect(sandbox.sentTo('POST', STATE).slice(-2)).toEqual([
      { ...change, expectedVersion: 4 },
      { ...change, expectedVersion: 5 },
    ]);
  });
});
