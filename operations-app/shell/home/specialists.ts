import type { RouteName } from '../../desk-kit/appStackParams';

export interface SpecialistAction {
  label: string;
  screen: RouteName;
  params?: Record<string, string>;
  /** Only for workers who look after merchants. */
  merchantOnly?: true;
}

export interface SpecialistArea {
  key: string;
  title: string;
  description: string;
  actions: readonly SpecialistAction[];
}

/** The specialist trade areas of the Trade home. */
export const SPECIALISTS: readonly SpecialistArea[] = [
  {
    key: 'MARKET',
    title: 'Second hand',
    description: 'Personal listings, complaints and uncollected goods',
    actions: [{ label: 'Personal sales', screen: 'PersonalSales' }],
  },
  {
    key: 'EATS',
    title: 'Food & restaurants',
    description: 'Meal orders and restaurant applications',
    actions: [
      { label: 'Food orders', screen: 'OrderDesk', params: { view: 'FOOD' } },
      {
        label: 'Restaurant applications',
        screen: 'Applications',
        params: { kind: 'merchants', focus: 'EATS' },
        merchantOnly: true,
      },
    ],
  },
  {
    key: 'MOTORS',
    title: 'Motors',
    description: 'Vehicles, private papers, sales and business permissions',
    actions: [
      { label: 'Vehicle reviews and sales', screen: 'MotorsDesk' },
      {
        label: 'Motor businesses',
        screen: 'MerchantAccounts',
        params: { focus: 'MOTORS' },
        merchantOnly: true,
      },
    ],
  },
  {
    key: 'PROPERTY',
    title: 'Property',
    description: 'Property listings, reported problems and sales',
    actions: [
      { label: 'Property reviews and sales', screen: 'PropertyDesk' },
      {
        label: 'Property businesses',
        screen: 'MerchantAccounts',
        params: { focus: 'PROPERTY' },
        merchantOnly: true,
      },
    ],
  },
  {
    key: 'BUILD',
    title: 'Build',
    description: 'Building goods and catalogue readiness',
    actions: [{ label: 'Check Build catalogue', screen: 'Catalogue', params: { focus: 'BUILD' } }],
  },
  {
    key: 'HEALTH',
    title: 'Health',
    description: 'Health products and business reviews',
    actions: [
      { label: 'Health catalogue', screen: 'Catalogue', params: { focus: 'HEALTH' } },
      {
        label: 'Health product proposals',
        screen: 'CatalogueReview',
        params: { focus: 'HEALTH' },
        merchantOnly: true,
      },
      {
        label: 'Health applications',
        screen: 'Applications',
        params: { kind: 'merchants', focus: 'HEALTH' },
        merchantOnly: true,
      },
    ],
  },
  {
    key: 'FARM',
    title: 'Farm',
    description:
      'Agricultural categories and readiness checks — new Farm commerce is staged in this source',
    actions: [
      { label: 'Agricultural catalogue', screen: 'Catalogue', params: { focus: 'FARM' } },
      {
        label: 'Agricultural goods proposals',
        screen: 'CatalogueReview',
        params: { focus: 'FARM' },
        merchantOnly: true,
      },
    ],
  },
];

/** The areas with only the actions that the worker may open; areas left without one are dropped. */
export const specialistActions = (
  mayOpen: (route: RouteName) => boolean,
  looksAfterMerchants: boolean,
): SpecialistArea[] =>
  SPECIALISTS.map((area) => ({
    ...area,
    actions: area.actions.filter(
      (action) => mayOpen(action.screen) && (looksAfterMerchants || !action.merchantOnly),
    ),
  })).filter((area) => area.actions.length > 0);
