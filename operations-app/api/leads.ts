import { get, path, post } from './request';

export const listLeads = () => get('/operations/leads');

/** The service records who saw the number. */
export const revealLeadPhone = (leadId: string) =>
  post(path`/operations/leads/${leadId}/reveal-phone`);

export const listLaunchInterest = () => get('/operations/launch-interest');
