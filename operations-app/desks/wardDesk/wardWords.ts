import type { WardDetail } from '../../api/wardDesk/wardDesk';
import { codeLabels, joined, sentenceCode } from '../../desk-kit/words';

export const wardTitle = ({ name, cityName }: WardDetail['ward']): string => joined(name, cityName);

export const gapLabel = codeLabels(
  {
    NO_PUDO: 'No PUDO',
    FEW_MERCHANTS: 'Few merchants',
    NO_WARD_MANAGER: 'No Ward Manager',
  },
  sentenceCode,
);

export const applicantKind = codeLabels(
  {
    MERCHANT: 'Merchant',
    MERCHANT_COMPANY: 'Merchant company',
    RIDER: 'Delivery Partner',
    DELIVERY_COMPANY: 'Delivery company',
    PUDO_OPERATOR: 'PUDO Partner',
    PUDO_COMPANY: 'PUDO company',
    PARTNER_ORGANIZATION: 'Partner organization',
  },
  sentenceCode,
);

/** The number of an order of the ward; the end of its id for one that isn't among them. */
export const orderReference = ({ orders }: Pick<WardDetail, 'orders'>, orderId: string): string =>
  orders.find((order) => order.orderId === orderId)?.orderNumber ?? orderId.slice(-6);
