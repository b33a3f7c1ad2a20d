import type { ReactNode } from 'react';
import { Claims } from './claims/Claims';
import { Commission } from './commission/Commission';
import { deliveryViews } from './delivery/deliveryViews';
import { WholesaleDeliveryPanel } from './delivery/WholesaleDeliveryPanel';
import { Offers } from './offers/Offers';
import { PurchaseOrders } from './orders/PurchaseOrders';
import { Relationships } from './relationships/Relationships';
import { Sellers } from './sellers/Sellers';
import { TradeReport } from './TradeReport';
import { TradeRules } from './TradeRules';
import type { WholesaleAccess } from './wholesaleAccess';

interface Section {
  key: string;
  label: string;
  opens: (access: WholesaleAccess) => boolean;
  content: (access: WholesaleAccess) => ReactNode;
}

const UNFILTERED = { status: undefined, problem: undefined, q: undefined, page: undefined };

/** Going back closes what is open in the section first, then the section with its filters. */
export const openedSection = (section: string) => ({ ...UNFILTERED, section });

/** What a section has in the address goes with it. */
export const NO_SECTION = {
  ...UNFILTERED,
  section: undefined,
  view: undefined,
  orderId: undefined,
};

export const WHOLESALE_SECTIONS: readonly Section[] = [
  {
    key: 'orders',
    label: 'Purchase orders',
    opens: ({ orders }) => orders,
    content: () => <PurchaseOrders />,
  },
  {
    key: 'claims',
    label: 'Order problems',
    opens: ({ claims }) => claims,
    content: ({ decideClaims }) => <Claims mayDecide={decideClaims} />,
  },
  {
    key: 'sellers',
    label: 'Wholesalers',
    opens: ({ sellers }) => sellers,
    content: ({ decideSellers, readiness }) => (
      <Sellers mayDecide={decideSellers} seesChecks={readiness} />
    ),
  },
  {
    key: 'catalogue',
    label: 'Products for sale',
    opens: ({ catalogue }) => catalogue,
    content: () => <Offers />,
  },
  {
    key: 'relationships',
    label: 'Business relationships',
    opens: ({ relationships }) => relationships,
    content: ({ decideRelationships }) => <Relationships mayDecide={decideRelationships} />,
  },
  {
    key: 'delivery',
    label: 'Deliveries',
    opens: (access) => deliveryViews(access).length > 0,
    content: (access) => <WholesaleDeliveryPanel access={access} />,
  },
  {
    key: 'commission',
    label: 'Commission',
    opens: ({ commission }) => commission,
    content: () => <Commission />,
  },
  {
    key: 'settings',
    label: 'Trade rules',
    opens: ({ settings }) => settings,
    content: ({ saveSettings }) => <TradeRules maySave={saveSettings} />,
  },
  {
    key: 'report',
    label: 'Trade report',
    opens: ({ report }) => report,
    content: () => <TradeReport />,
  },
];
