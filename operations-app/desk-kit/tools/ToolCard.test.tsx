import { screen, waitFor } from '@testing-library/react-native';
import { path } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, type } from '../../testing/steps';
import { ToolCard } from './ToolCard';
import { useTools } from './useTools';

const sandbox = installSandbox();

function Tool() {
  const tools = useTools({ ids: 'm-' });
  const step = (label: string, word: string) => ({
    label,
    path: (typed: (field: string) => string) => path`/operations/merchants/${typed('id')}/${word}`,
    ok: `${label}: done.`,
  });
  const actions = [step('Suspend', 'suspend'), step('Reactivate', 'reactivate')];
  return (
    <ToolCard of={tools} title="Merchants" rows={[{ fields: { id: 'Merchant id' }, actions }]} />
  );
}

test('a step can be done again once another one has undone it', async () => {
  for (const word of ['suspend', 'reactivate']) {
    sandbox.answer('POST', `/operations/merchants/m-1/${word}`, 200, {});
  }
  await renderDesk(<Tool />, sandbox.signInAs('risk-officer'));
  await type('Merchant id', 'm-1');
  await press('Suspend');
  await see('Suspend: done.');
  await press('Reactivate');
  await see('Reactivate: done.');
  await waitFor(() => expect(button('Suspend')).toBeEnabled());
  expect(screen.getByLabelText('Merchant id')).toHaveDisplayValue('m-1');
  // It would speak of the next one.
  await type('Merchant id', 'm-2');
  await gone('Reactivate: done.');
});
