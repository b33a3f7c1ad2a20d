import { get, path, post } from './request';

export const getWardDesk = () => get('/operations/ward-desk');

export const getWardDetail = (wardId: string) => get(path`/operations/ward-desk/wards/${wardId}`);

export interface WardRecommendation {
  recommendation: 'RECOMMEND' | 'DO_NOT_RECOMMEND';
  notes: string;
  locationConfirmed: boolean;
  photosConfirmed: boolean;
  trainedOnApp: boolean;
}

export const recommendWardApplication = (
  applicationId: string,
  recommendation: WardRecommendation,
) => post(path`/operations/ward-desk/applications/${applicationId}/recommendation`, recommendation);

export const openWardCustomerContact = (orderId: string, reason: string) =>
  post(path`/operations/ward-desk/orders/${orderId}/customer-contact`, { reason });
