import { rawRead } from '../../../desk-kit/tools/RawAnswer';
import { always } from '../../../desk-kit/tools/tool';
import type { ToolSection } from '../ToolCards';

declare global {
  interface ReadFamilies {
    'ops-payment-methods': true;
  }
}

export const PAYMENT_METHODS: ToolSection = {
  key: 'payment-methods',
  label: 'Payment methods',
  refresh: ['ops-payment-methods'],
  cards: [
    {
      title: 'Payment methods',
      note: 'Vemora V1 accepts Mobile Money only. Card cannot be switched on until card payments are built. Cash and cash on delivery are not payment methods.',
      current: {
        read: rawRead('/operations/payment-methods', 'ops-payment-methods'),
        failed: 'Could not load the payment methods.',
      },
      rows: [
        {
          actions: [
            {
              label: 'Keep Card off',
              method: 'PUT',
              path: '/operations/payment-methods/CARD',
              replaces: 'one value',
              body: { enabled: always(false) },
              ok: 'Card stays off.',
            },
          ],
        },
      ],
    },
  ],
};
