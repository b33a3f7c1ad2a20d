import { queryOptions } from '@tanstack/react-query';
import {
  type AssetQueue,
  getAssetDeal,
  getAssetListing,
  getAssetQueue,
  getAssetSettings,
  getPropertyAnalytics,
  type PaperFilter,
} from '../../api/assets/assetDesk';
import {
  getProfessionalPartner,
  listPaidProducts,
  listProfessionalPartners,
} from '../../api/assets/assetPartners';
import {
  getVehicleFigures,
  getVehicleMoney,
  getVehicleSale,
  listVehicleSales,
} from '../../api/assets/assetSales';
import { getCatalogue } from '../../api/catalogue/catalogue';
import type { AssetVertical } from '../../api/merchants/merchantTools';

declare global {
  interface ReadFamilies {
    'asset-desk': true;
    'asset-desk-listing': true;
    'asset-settings': true;
    'asset-analytics': true;
    'asset-deal': true;
    'asset-partners': true;
    'asset-partner': true;
    'asset-products': true;
    'motors-transactions': true;
    'motors-transaction': true;
    'motors-finance-access': true;
    'motors-performance': true;
    'motors-finance-report': true;
    'motors-ops-catalogue': true;
  }
}

export const assetQueue = (
  vertical: AssetVertical,
  queue: AssetQueue,
  offset: number,
  papers: PaperFilter,
) =>
  queryOptions({
    queryKey: ['asset-desk', vertical, queue, offset, papers],
    queryFn: () => getAssetQueue(vertical, queue, offset, papers),
    meta: { oldAnswer: 'goes when failed' },
  });

export const assetListing = (vertical: AssetVertical, listingId: string) =>
  queryOptions({
    queryKey: ['asset-desk-listing', vertical, listingId],
    queryFn: () => getAssetListing(vertical, listingId),
    meta: { oldAnswer: vertical === 'PROPERTY' ? 'goes when read again' : 'goes when failed' },
  });

export const assetSettings = (vertical: AssetVertical) =>
  queryOptions({
    queryKey: ['asset-settings', vertical],
    queryFn: () => getAssetSettings(vertical),
  });

export const propertyAnalytics = queryOptions({
  queryKey: ['asset-analytics', 'PROPERTY'],
  queryFn: getPropertyAnalytics,
});

export const propertyDeal = (dealId: string) =>
  queryOptions({
    queryKey: ['asset-deal', 'PROPERTY', dealId],
    queryFn: () => getAssetDeal('PROPERTY', dealId),
    meta: { oldAnswer: 'goes when read again' },
  });

export const professionalPartners = (vertical: AssetVertical, state: string) =>
  queryOptions({
    queryKey: ['asset-partners', vertical, state],
    queryFn: () => listProfessionalPartners(vertical, state),
    meta: { oldAnswer: 'goes when failed' },
  });

export const professionalPartner = (vertical: AssetVertical, partnerId: string) =>
  queryOptions({
    queryKey: ['asset-partner', vertical, partnerId],
    queryFn: () => getProfessionalPartner(vertical, partnerId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const paidProducts = (vertical: AssetVertical) =>
  queryOptions({
    queryKey: ['asset-products', vertical],
    queryFn: () => listPaidProducts(vertical),
  });

export const vehicleSales = (work: string, search: string, offset: number) =>
  queryOptions({
    queryKey: ['motors-transactions', work, search, offset],
    queryFn: () => listVehicleSales(work, search, offset),
    meta: { oldAnswer: 'goes when failed' },
  });

export const vehicleSale = (saleId: string) =>
  queryOptions({
    queryKey: ['motors-transaction', saleId],
    queryFn: () => getVehicleSale(saleId),
    meta: { oldAnswer: 'goes when failed' },
  });

/** Only whether it is answered counts: then the worker may decide on money. */
export const financeAccess = queryOptions({
  queryKey: ['motors-finance-access'],
  queryFn: () => getVehicleMoney(7),
  retry: false,
  staleTime: 0,
});

export const vehicleFigures = (since: string) =>
  queryOptions({
    queryKey: ['motors-performance', since],
    queryFn: () => getVehicleFigures(since),
    meta: { oldAnswer: 'goes when failed' },
  });

export const vehicleMoney = (days: number) =>
  queryOptions({
    queryKey: ['motors-finance-report', days],
    queryFn: () => getVehicleMoney(days),
    meta: { oldAnswer: 'goes when offline' },
    retry: false,
  });

export const sparePartsCatalogue = queryOptions({
  queryKey: ['motors-ops-catalogue'],
  queryFn: getCatalogue,
  meta: { oldAnswer: 'goes when failed' },
});
