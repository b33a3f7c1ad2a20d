import { contextLines } from './contextLines';

test('an order is told with everything that was written and paid for it', () => {
  expect(
    contextLines({
      customer: { name: 'Betty', phone: '+2567••12' },
      order: {
        order_id: 'o-1',
        state: 'READY',
        fulfillment_type: 'DELIVERY',
        lines: [
          {
            order_line_id: 'l-1',
            merchant: 'Mama Rose',
            items: [
              { quantity: 2, name: 'Rolex' },
              { quantity: 1, name: 'Matoke' },
            ],
            line_state: 'READY',
            fulfilment: { type: 'PARCEL', state: 'WAITING' },
          },
        ],
        payments: [{ state: 'PAID', amount: '24000', currency: 'UGX', method: 'CARD' }],
        refunds: [{ refund_id: 'r-1', status: 'REQUESTED', amount: '5000', reason_code: 'LATE' }],
        events: [],
        order_chat: [{ from: 'customer', text: 'Hello?' }],
        merchant_messages: [{ sender: 'Mama Rose', body: 'Soon!' }],
      },
      never_exposed: ['PIN', 'address'],
    }),
  ).toEqual([
    'Customer: Betty · phone +2567••12 · email -',
    'Order o-1: READY (DELIVERY)',
    'Mama Rose: 2 × Rolex, 1 × Matoke · READY · PARCEL WAITING',
    'Payment: PAID · 24000 UGX · CARD · payer - · ref -',
    'Refund r-1: REQUESTED · 5000 · LATE',
    'Order chat · customer: Hello?',
    'Merchant chat · Mama Rose: Soon!',
    'Never shown here: PIN, address.',
  ]);
});
