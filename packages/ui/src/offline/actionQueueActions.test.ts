import { assertQueueable } from './actionQueueActions';
import { enableOfflineKinds, type OptionalOfflineKind } from './actionQueueKinds';

const AT = '2026-03-01T09:05:00.000Z';
const DRAFT = { kind: 'SEND_CHAT_DRAFT', draftId: 'd', text: 'Hello', context: null };
const HANDOFF = {
  kind: 'HANDOFF_VERIFY',
  orderId: 'o',
  pin: '0123',
  latitude: 90,
  longitude: -180,
  offlineCapturedAt: AT,
};
const COLLECTION = {
  kind: 'PUDO_COLLECTION_VERIFY',
  nodeKind: 'pudos',
  nodeId: 'n',
  orderId: 'o',
  pin: '0123',
  latitude: null,
  longitude: null,
  offlineCapturedAt: '2026-03-01',
};
const INTAKE = {
  kind: 'PUDO_INTAKE_SCAN',
  nodeKind: 'stations',
  nodeId: 'n',
  legId: 'l',
  referenceCode: 'r',
  binCode: null,
  weightKg: 2000,
  scannedAt: AT,
};
const LINE = { merchantProductId: 'p', quantity: 1, unitPrice: '1500.50' };
const SALE = {
  kind: 'POS_SALE',
  clientRequestId: 'c',
  locationId: null,
  items: [LINE],
  paymentMethod: 'CASH',
  bankReference: null,
  discountAmount: null,
  capturedAt: AT,
};
const REFUSAL = 'Offline action not found: ';

test('rider, point and merchant kinds are refused until an application enables them', () => {
  expect(() => assertQueueable(SALE)).toThrow(`${REFUSAL}POS_SALE`);
  expect(() => enableOfflineKinds(['MARK_READ' as OptionalOfflineKind])).toThrow(REFUSAL);
  enableOfflineKinds(['HANDOFF_VERIFY', 'PUDO_INTAKE_SCAN', 'PUDO_COLLECTION_VERIFY', 'POS_SALE']);
  expect(assertQueueable(SALE)).toEqual(SALE);
});

test.each<[string, object]>([
  ['a draft', DRAFT],
  ['a draft about an order', { ...DRAFT, context: { id: '', type: 'ORDER' } }],
  ['a handover at the edge of the map', HANDOFF],
  ['a collection without a place', COLLECTION],
  ['an intake', INTAKE],
  ['a preference that is off', { kind: 'SET_LOCAL_PREFERENCE', key: 'k', value: false }],
  [
    'a sale with extras',
    {
      ...SALE,
      sessionId: null,
      customerPhone: '0772123456',
      items: [{ ...LINE, saleUnitPrice: '0.01', customization: { spice: 'hot' } }],
    },
  ],
])('%s may be saved', (_what, action) => {
  expect(assertQueueable(action)).toEqual(action);
});

test.each<[string, unknown]>([
  ['nothing', null],
  ['an unknown kind', { kind: 'PAY' }],
  ['a name that every object has', { kind: 'toString' }],
  ['a further field', { ...DRAFT, amount: '1' }],
  ['a draft without context', { kind: 'SEND_CHAT_DRAFT', draftId: 'd', text: 'Hello' }],
  ['a draft of spaces', { ...DRAFT, text: ' \n' }],
  ['a context with a further field', { ...DRAFT, context: { id: 'o', type: 'ORDER', to: 'x' } }],
  ['a handover without a place', { ...HANDOFF, latitude: null }],
  ['a place that is no number', { ...HANDOFF, latitude: Number.NaN }],
  ['a short PIN', { ...HANDOFF, pin: '012' }],
  ['a time that is none', { ...HANDOFF, offlineCapturedAt: '2026-13-01' }],
  ['a time in words', { ...HANDOFF, offlineCapturedAt: 'March 1, 2026' }],
  ['a parcel of no weight', { ...INTAKE, weightKg: 0 }],
  ['a sale of nothing', { ...SALE, items: [] }],
  ['a sale line with a further field', { ...SALE, items: [{ ...LINE, discount: '1' }] }],
  ['a sale line for half a piece', { ...SALE, items: [{ ...LINE, quantity: 0.5 }] }],
  ['a sale line given away', { ...SALE, items: [{ ...LINE, saleUnitPrice: '0.00' }] }],
  ['an amount with three decimals', { ...SALE, cashReceived: '1.234' }],
])('%s is refused', (_what, action) => {
  expect(() => assertQueueable(action)).toThrow(REFUSAL);
});
