import { get, path, post } from '../request';

/** Somebody who would like to become a partner. */
export interface PartnerLead {
  lead_id: string;
  kind: string;
  name: string;
  /** The business or the vehicle. */
  detail?: string | null;
  phone_masked: string;
  created_at: string;
}

export const listLeads = () => get<PartnerLead[]>('/operations/leads');

/** The service records who saw the number. */
export const revealLeadPhone = (leadId: string) =>
  post<{ phone: string }>(path`/operations/leads/${leadId}/reveal-phone`, undefined, 'same again');

/** An address that was left on the website before the application was out. */
export interface LaunchInterest {
  launch_interest_id: string;
  email: string;
  created_at: string;
}

export const listLaunchInterest = () => get<LaunchInterest[]>('/operations/launch-interest');
