import { deepLinkPath, parseNotificationTarget, resolveDeepLink } from './notificationTargets';

const order = (id: string, open = 'detail') => ({ type: 'ORDER', id, open });

test.each([
  [
    { target: { type: 'ORDER', id: 'A1', open: 'conversation' }, notificationId: 'n-1' },
    order('A1', 'conversation'),
  ],
  [{ target: { type: 'ORDER', id: 'A1', open: 'chat' } }, order('A1')],
  [
    { target: { type: 'CHAT_THREAD', id: 't' }, notificationId: 'n-1' },
    { type: 'CHAT_THREAD', id: 't', open: 'detail', notificationId: 'n-1' },
  ],
  [
    { target: { type: 'PRODUCT', id: 'p' }, notificationId: '' },
    { type: 'PRODUCT', id: 'p', open: 'detail' },
  ],
  [{ target: { type: 'order', id: 'A1' }, order_id: 'B2' }, order('B2')],
  [{ target: { type: 'ORDER', id: 7 }, order_id: 'B2' }, order('B2')],
  [{ target: 'ORDER', order_id: 'B2' }, order('B2')],
  [{ target: { type: 'ORDER', id: '' } }, undefined],
  [{ order_id: '' }, undefined],
  [{}, undefined],
  [null, undefined],
])('the payload %j names %j', (payload, target) => {
  expect(parseNotificationTarget(payload)).toStrictEqual(target);
});

test('a path carries any id', () => {
  const target = { type: 'SUPPORT_CASE', id: 'a/b c' } as const;
  expect(deepLinkPath({ ...target, open: 'detail' })).toBe('/open/SUPPORT_CASE/a%2Fb%20c');
  expect(deepLinkPath({ ...target, open: 'conversation' })).toBe(
    '/open/SUPPORT_CASE/a%2Fb%20c/conversation',
  );
});

const caseScreen = { screen: 'Case', params: { caseId: '1' } };

test.each([
  [
    { type: 'SUPPORT_CASE', id: '1' },
    { kind: 'screen', ...caseScreen },
  ],
  [
    { type: 'SUPPORT_CASE', id: '1', mode: 'conversation' },
    { kind: 'conversation', type: 'SUPPORT_CASE', id: '1', fallback: caseScreen },
  ],
  [
    { type: 'REFUND', id: '1', mode: 'conversation' },
    { kind: 'screen', screen: 'Refunds' },
  ],
  [
    { type: 'OFFER', id: '1' },
    { kind: 'screen', screen: 'Dashboard' },
  ],
  [
    { type: 'SUPPORT_CASE', id: '' },
    { kind: 'screen', screen: 'Dashboard' },
  ],
  [
    { type: 'constructor', id: '1' },
    { kind: 'screen', screen: 'Dashboard' },
  ],
])('the link %j opens %j', (params, opened) => {
  const table = {
    SUPPORT_CASE: (caseId: string) => ({ screen: 'Case', params: { caseId } }),
    REFUND: () => ({ screen: 'Refunds' }),
  };
  expect(resolveDeepLink(params, table, ['SUPPORT_CASE'], 'Dashboard')).toStrictEqual(opened);
});
