import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { press, see, settle, type } from '../../../testing/steps';
import { Trust0155Tab } from './Trust0155Tab';

const sandbox = installSandbox();
const open = (tab: string) =>
  renderDesk(<Trust0155Tab tab={tab} />, sandbox.signInAs('risk-officer'));
const NOTE = 'Note (used by the action you tap)';

test('an incident is closed with its note, as it was typed', async () => {
  await open('ai-incidents');
  await press('close', 0);
  await see('Say in the note how it ended.');
  await type(NOTE, ' Answer mended ');
  await press('close', 0);
  await see('Saved.');
  await see('HIGH · AI_ANSWER · CLOSED');
  expect(sandbox.sentTo('POST', '/operations/incidents/incident-ai-1/close')).toEqual([
    { note: '', resolution: '' },
    { note: ' Answer mended ', resolution: ' Answer mended ' },
  ]);
  // What was written of one record is not said of another.
  await press('ai was incorrect', 0);
  expect(sandbox.sentTo('POST', '/operations/assistant-feedback/feedback-1')).toEqual([
    { action: 'resolve', resolution: 'AI_WAS_INCORRECT', note: '' },
  ]);
});

test('a suspicious message is traced and classified', async () => {
  await open('messages');
  await type('Trace a message by reference (VX-...)', 'VX-20');
  await settle(() => undefined);
  expect(screen.queryByText(/ORDER_ON_ITS_WAY/)).toBeNull();
  // Copied with a blank, it is no fraud.
  await type('Trace a message by reference (VX-...)', 'VX-204 ');
  await see(/VX-20418 · EMAIL · RECEIPT · QUEUED · to customer-2/);
  await press('payment scam', 0);
  await see(/CLASSIFIED_PAYMENT_SCAM/);
});

test('a read that fails in part is no empty answer', async () => {
  sandbox.answer('GET', '/operations/privacy/retention', 500, { error: 'Not now.' });
  await open('privacy');
  await see('Could not load the access to private data.');
  expect(screen.queryByText('Nobody read sensitive data.')).toBeNull();
});

test('cancellations name the refunds that followed them', async () => {
  await open('merchant-cancellations');
  await see('merchant-3: 2');
  await see(/merchant-1 · KITCHEN_CLOSED · refunds: none/);
});
