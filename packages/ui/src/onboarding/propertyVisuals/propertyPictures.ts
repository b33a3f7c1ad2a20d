import type { ImageSourcePropType } from 'react-native';

const PICTURES = {
  LAND: require('../../../assets/property-visuals/land.webp'),
  RESIDENTIAL_PLOT: require('../../../assets/property-visuals/residential-plot.webp'),
  AGRICULTURAL_LAND: require('../../../assets/property-visuals/agricultural-land.webp'),
  COMMERCIAL_LAND: require('../../../assets/property-visuals/commercial-land.webp'),
  HOUSE: require('../../../assets/property-visuals/house.webp'),
  APARTMENT: require('../../../assets/property-visuals/apartment.webp'),
  COMMERCIAL_BUILDING: require('../../../assets/property-visuals/commercial-building.webp'),
  DEVELOPMENT: require('../../../assets/property-visuals/development.webp'),
  ESTATE: require('../../../assets/property-visuals/estate.webp'),
  DEVELOPMENT_UNIT: require('../../../assets/property-visuals/development-unit.webp'),
  INVESTMENT_PROPERTY: require('../../../assets/property-visuals/investment-property.webp'),
  HOME_LIST: require('../../../assets/property-visuals/home-list.webp'),
  ROLE_AGENT: require('../../../assets/property-visuals/role-agent.webp'),
  ROLE_DEVELOPER: require('../../../assets/property-visuals/role-developer.webp'),
  HOME_ADD: require('../../../assets/property-visuals/home-add.webp'),
  HOME_VISITS: require('../../../assets/property-visuals/home-visits.webp'),
  HOME_OFFERS: require('../../../assets/property-visuals/home-offers.webp'),
  HOME_SALES: require('../../../assets/property-visuals/home-sales.webp'),
  HOME_PROJECTS: require('../../../assets/property-visuals/home-projects.webp'),
  LOCATION_GPS: require('../../../assets/property-visuals/location-gps.webp'),
  LOCATION_MANUAL: require('../../../assets/property-visuals/location-manual.webp'),
  STAGE_STARTING: require('../../../assets/property-visuals/stage-starting.webp'),
  STAGE_BUILDING: require('../../../assets/property-visuals/stage-building.webp'),
  STAGE_READY: require('../../../assets/property-visuals/stage-ready.webp'),
  PHOTO_EXTERIOR: require('../../../assets/property-visuals/photo-exterior.webp'),
  PHOTO_INTERIOR: require('../../../assets/property-visuals/photo-interior.webp'),
  PHOTO_LAND: require('../../../assets/property-visuals/photo-land.webp'),
  PROMO_SHARE: require('../../../assets/property-visuals/promo-share.webp'),
  PROMO_AD: require('../../../assets/property-visuals/promo-ad.webp'),
  HOME_BUYERS: require('../../../assets/property-visuals/home-buyers.webp'),
  HOME_MONEY: require('../../../assets/property-visuals/home-money.webp'),
  PAPER_TITLE: require('../../../assets/property-visuals/paper-title.webp'),
  PAPER_CERTIFICATE_OF_CUSTOMARY_OWNERSHIP: require('../../../assets/property-visuals/paper-certificate-of-customary-ownership.webp'),
  PAPER_LEASE_AGREEMENT_HEAD_LEASE: require('../../../assets/property-visuals/paper-lease-agreement-head-lease.webp'),
  PAPER_AUTHORITY_LETTER: require('../../../assets/property-visuals/paper-authority-letter.webp'),
  PAPER_SALE_AGREEMENT: require('../../../assets/property-visuals/paper-sale-agreement.webp'),
  PAPER_SURVEY_REPORT: require('../../../assets/property-visuals/paper-survey-report.webp'),
  PAPER_DEED_PLAN: require('../../../assets/property-visuals/paper-deed-plan.webp'),
  PAPER_TRANSFER_EVIDENCE: require('../../../assets/property-visuals/paper-transfer-evidence.webp'),
};

export type PropertyVisualKey = keyof typeof PICTURES;

/** The packaged pictures about land and houses, drawn by `scripts/artwork/makePropertyPictures.mjs`. */
export const PROPERTY_VISUALS: Readonly<Record<PropertyVisualKey, ImageSourcePropType>> = PICTURES;

export const propertyVisualKey = (value: unknown): value is PropertyVisualKey =>
  typeof value === 'string' && Object.hasOwn(PICTURES, value);

/** The picture of each category under which people look for property. */
export const PROPERTY_DISCOVERY_VISUALS: Readonly<Record<string, PropertyVisualKey>> = {
  'property--land-and-plots': 'RESIDENTIAL_PLOT',
  'land-and-plots--agricultural-land': 'AGRICULTURAL_LAND',
  'houses-and-apartments-for-sale--houses-for-sale': 'HOUSE',
  'houses-and-apartments-for-sale--apartments-for-sale': 'APARTMENT',
  'property--commercial-property': 'COMMERCIAL_BUILDING',
  'property-discovery-estates-developments': 'ESTATE',
};
