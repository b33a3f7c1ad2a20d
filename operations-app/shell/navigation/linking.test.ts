import { linking } from './linking';

const routesAt = (address: string) => linking.getStateFromPath?.(address, linking.config)?.routes;

const opened = (address: string) => {
  const { name, params } = routesAt(address)?.at(-1) ?? {};
  return { name, params: JSON.parse(JSON.stringify(params ?? {})) };
};

test.each([
  ['/', 'Home', {}],
  ['/help', 'Help', {}],
  ['/help/faq', 'Help', {}],
  ['/help/faq/orders/late', 'Help', { categoryId: 'orders', questionSlug: 'late' }],
  ['/open/ORDER/7/conversation', 'DeepLink', { type: 'ORDER', id: '7', mode: 'conversation' }],
  ['/chats', 'ChatHistory', {}],
  ['/chats/c-1?label=Payroll&role=CEO', 'ContextChat', { conversationId: 'c-1' }],
  ['/orders/o-1', 'OrderDetail', { orderId: 'o-1' }],
  ['/dispatch?tab=PICKUP', 'Dispatch', { tab: 'PICKUP' }],
  ['/PartnerChats?threadId=t-1', 'PartnerChats', { threadId: 't-1' }],
  ['/no-such-screen', 'Home', {}],
])('%s opens %s with %j', (address, name, params) => {
  expect(opened(address)).toEqual({ name, params });
});

test('whoever opens a screen by its address can go back to Home', () => {
  expect(routesAt('/orders/o-1')?.map((route) => route.name)).toEqual(['Home', 'OrderDetail']);
});
