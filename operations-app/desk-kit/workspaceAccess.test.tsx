import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renderDesk } from '../testing/renderDesk';
import { installSandbox } from '../testing/sandboxFetch';
import { useWorkerModules } from './workspaceAccess';

const sandbox = installSandbox();
const Modules = () => <Text>{[...useWorkerModules()].join() || 'none'}</Text>;

test('a profile that can no longer be read grants nothing', async () => {
  const { queries } = await renderDesk(<Modules />, sandbox.signInAs('fulfilment-officer'));
  await screen.findByText('ORDERS,DISPATCH,DISPUTES,CHAT');
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'No.' });
  await act(() => queries.refetchQueries());
  await screen.findByText('none');
});
