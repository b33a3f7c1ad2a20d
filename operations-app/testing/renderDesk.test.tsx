import { useQuery } from '@tanstack/react-query';
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { getWorkforceMe } from '../api/workers/workforce';
import { useAppNavigation, useRouteParams } from '../desk-kit/navigation';
import { installSandbox } from './installSandbox';
import { renderDesk } from './renderDesk';

const sandbox = installSandbox();

function Desk() {
  const { flagId } = useRouteParams('RiskCase');
  const { push } = useAppNavigation();
  const me = useQuery({ queryKey: ['workforce-me'], queryFn: getWorkforceMe });
  return (
    <>
      <Text>{me.fetchStatus === 'paused' ? 'Waiting for a connection' : me.data?.name}</Text>
      <Text onPress={() => push('OrderDetail', { orderId: 'order-1' })}>{flagId}</Text>
    </>
  );
}

test('a desk is signed in, has its parameters, and opens other screens', async () => {
  const session = sandbox.signInAs('risk-officer');
  const desk = await renderDesk(<Desk />, session, {
    route: 'RiskCase',
    params: { flagId: 'f-1' },
  });
  await screen.findByText(sandbox.world.people['risk-officer'].name);
  fireEvent.press(screen.getByText('f-1'));
  expect(desk.opened()).toEqual({ name: 'OrderDetail', params: { orderId: 'order-1' } });
});

test('the next desk begins anew, also after a lost connection', async () => {
  sandbox.switches.set({ gone: true });
  await renderDesk(<Desk />, sandbox.signInAs('risk-officer'));
  await screen.findByText('Waiting for a connection');

  sandbox.switches.set({});
  await renderDesk(<Desk />, sandbox.signInAs('finance-officer'));
  await screen.findByText(sandbox.world.people['finance-officer'].name);
});
