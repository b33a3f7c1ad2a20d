import { queryOptions } from '@tanstack/react-query';
import {
  getProductMeasurements,
  listMeasurementAlerts,
  type MeasurementAlertFilters,
} from '../../api/measurements';

declare global {
  interface ReadFamilies {
    'measurement-alerts': true;
    'measurement-detail': true;
  }
}

export const measurementAlerts = (filters: MeasurementAlertFilters) =>
  queryOptions({
    queryKey: ['measurement-alerts', filters],
    queryFn: () => listMeasurementAlerts(filters),
  });

export const productMeasurements = (productId: string) =>
  queryOptions({
    queryKey: ['measurement-detail', productId],
    queryFn: () => getProductMeasurements(productId),
    enabled: productId !== '',
  });
