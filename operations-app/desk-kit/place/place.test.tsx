import { StackActions, useNavigation } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import type { RouteName } from '../appStackParams';
import { useAppNavigation } from '../navigation';
import { showPlace } from './placeRouter';
import { usePlace } from './usePlace';

const sandbox = installSandbox();

function Desk() {
  const { params, change, open } = usePlace('OrderDesk');
  const { goTo, goBack } = useAppNavigation();
  const { dispatch } = useNavigation();
  const ways = {
    'open 1': () => open({ orderId: '1' }),
    'open 2': () => open({ orderId: '2' }),
    'open tab OLD': () => open({ tab: 'OLD' }),
    'open 3 of NEW': () => open({ tab: 'NEW', orderId: '3' }),
    'open 4 alone': () => open({ tab: undefined, orderId: '4' }),
    close: () => change({ orderId: undefined }),
    'tab NEW': () => change({ tab: 'NEW' }),
    search: () => change({ q: 'pork', page: '2' }),
    'link to 3': () => goTo('OrderDesk', { orderId: '3' }),
    'link to DONE': () => goTo('OrderDesk', { tab: 'DONE' }),
    menu: () => goTo('OrderDesk'),
    back: goBack,
    'swipe back on iOS': () => dispatch(StackActions.pop()),
  };
  return (
    <>
      <Text testID="place">{JSON.stringify(params)}</Text>
      {Object.entries(ways).map(([name, go]) => (
        <Text key={name} onPress={go}>
          {name}
        </Text>
      ))}
    </>
  );
}

test.each([
  ['open 1', { orderId: '1' }],
  ['open 1, open 2, back', {}],
  ['tab NEW, open 1, swipe back on iOS', { tab: 'NEW' }],
  ['tab NEW, open 1, back', { tab: 'NEW' }],
  ['open 1, tab NEW, back', { tab: 'NEW' }],
  ['open 1, close', {}],
  ['open tab OLD, open 1, back', { tab: 'OLD' }],
  ['open tab OLD, open 1, back, back', {}],
  ['open tab OLD, open 1, close, back', {}],
  ['open tab OLD, open 3 of NEW, back', { tab: 'OLD' }],
  ['open tab OLD, open 3 of NEW, close, open 1, back', { tab: 'NEW' }],
  ['open tab OLD, open 3 of NEW, close, open 1, back, back', { tab: 'OLD' }],
  ['tab NEW, open 3 of NEW, back', { tab: 'NEW' }],
  ['tab NEW, open 4 alone, back', { tab: 'NEW' }],
  ['open 1, open 3 of NEW, back', { orderId: '1' }],
  ['tab NEW, link to 3', { tab: 'NEW', orderId: '3' }],
  ['tab NEW, open 1, link to DONE', { tab: 'DONE' }],
  ['search, link to DONE', { tab: 'DONE' }],
  ['search, link to 3', { q: 'pork', page: '2', orderId: '3' }],
  ['tab NEW, open 1, menu', { tab: 'NEW', orderId: '1' }],
])('%s', async (steps, place) => {
  await renderDesk(<Desk />, sandbox.signInAs('fulfilment-officer'), { route: 'OrderDesk' });
  for (const step of steps.split(', ')) await act(() => fireEvent.press(screen.getByText(step)));
  expect(JSON.parse(screen.getByTestId('place').props.children)).toEqual(place);
});

function Alone({ route, params }: { route: RouteName; params: Record<string, string> }) {
  const { dispatch } = useNavigation();
  const { goToScreen, pushScreen } = useAppNavigation();
  return (
    <>
      <Text onPress={() => dispatch(showPlace(params))}>one alone</Text>
      <Text onPress={() => pushScreen(route, params)}>one on top</Text>
      <Text onPress={() => goToScreen(route)}>menu</Text>
    </>
  );
}

test.each<[RouteName, Record<string, string>]>([
  ['SupportQueue', { assistanceId: '1' }],
  ['Disputes', { disputeId: '1' }],
  ['MarketplaceTrust', { foodOrderId: '1' }],
  ['MerchantAccounts', { focus: 'MOTORS' }],
])(
  'the menu leads from one alone to the whole %s, and going back returns to it',
  async (route, params) => {
    const { opened, goBack } = await renderDesk(
      <Alone route={route} params={params} />,
      sandbox.signInAs('ceo'),
      { route },
    );
    await act(() => fireEvent.press(screen.getByText('one alone')));
    await act(() => fireEvent.press(screen.getByText('menu')));
    expect(opened()).toEqual({ name: route, params: undefined });
    await goBack();
    expect(opened().params).toEqual(params);
  },
);

test('the menu leads past one alone to the desk as it was left', async () => {
  const { opened } = await renderDesk(
    <Alone route="Disputes" params={{ disputeId: '1' }} />,
    sandbox.signInAs('ceo'),
    { route: 'Disputes', params: { tab: 'CLOSED' } },
  );
  await act(() => fireEvent.press(screen.getByText('one on top')));
  await act(() => fireEvent.press(screen.getAllByText('menu').at(-1)));
  expect(opened().params).toEqual({ tab: 'CLOSED' });
});
