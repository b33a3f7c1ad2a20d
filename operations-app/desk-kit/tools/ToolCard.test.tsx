import { screen, waitFor } from '@testing-library/react-native';
import { path } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, type } from '../../testing/steps';
import { ToolCard } from './ToolCard';
import type { ToolRow } from './tool';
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
  const rows: ToolRow[] = [
    { fields: { id: 'Merchant id' }, actions },
    { fields: { other: 'For another button' }, actions: [] },
  ];
  return <ToolCard of={tools} title="Merchants" rows={rows} />;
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
  await type('For another button', 'm-3');
  expect(button('Reactivate')).toBeDisabled();
  // It would speak of the next one.
  await type('Merchant id', 'm-2');
  await gone('Reactivate: done.');
});
