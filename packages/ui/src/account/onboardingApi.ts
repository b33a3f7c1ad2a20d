import {
  type Body,
  get,
  patch,
  post,
  postElsewhere,
  type ResendAnswer,
  remove,
} from './accountCalls';
import { accountKitConfig } from './accountKit';
import type {
  CompanyInvitation,
  OnboardingApplication,
  OnboardingFormOptions,
} from './onboardingRecords';
import { pathSegment } from './pathSegment';
import type { ContactChannel } from './securitySettingsApi';
import { pendingWorkerInvite } from './workerInvite';

const applicationPath = (applicationId: string, rest = '') =>
  `/applications/${pathSegment(applicationId)}${rest}`;

const changeApplication = async (applicationId: string, step: string, body?: Body) =>
  post<OnboardingApplication>(applicationPath(applicationId, step), body);

const answerInvitation = async (invitations: string, memberId: string, accept: boolean) =>
  post(`/${invitations}/${pathSegment(memberId)}/${accept ? 'accept' : 'decline'}`);

/** Applications to join the staff or to become a partner. */
export const onboardingApi = {
  validateInvitationCode: (
    code: string,
    channel: 'MERCHANT' | 'DELIVERY_PARTNER' | 'PUDO_PARTNER',
  ) => postElsewhere<{ valid: boolean }>('/invite-earn/validate', { code, channel }),
  mine: async () =>
    get<OnboardingApplication[]>(`/applications?app=${encodeURIComponent(accountKitConfig().app)}`),
  start: async (kind: string, data: Body) => {
    const workerInvite = pendingWorkerInvite();
    return post<OnboardingApplication>('/applications', {
      kind,
      data: workerInvite ? { ...data, workerInvite } : data,
    });
  },
  update: async (applicationId: string, data: Body, expectedVersion: number) =>
    patch<OnboardingApplication>(applicationPath(applicationId), {
      data,
      expectedVersion,
    }),
  uploadDocument: (applicationId: string, kind: string, dataBase64: string) =>
    changeApplication(applicationId, '/documents', { kind, dataBase64 }),
  submit: (applicationId: string) => changeApplication(applicationId, '/submit'),
  acceptAgreement: (applicationId: string, kind: string, version: number | string) =>
    changeApplication(applicationId, '/agreements/accept', { kind, version, accepted: true }),
  respondToChecklistItem: (
    applicationId: string,
    itemKey: string,
    entryKey?: string,
    note?: string,
    evidenceDocumentId?: string,
  ) =>
    changeApplication(applicationId, '/checklist/respond', {
      itemKey,
      entryKey,
      note,
      evidenceDocumentId,
    }),
  resubmit: (applicationId: string) => changeApplication(applicationId, '/resubmit'),
  appeal: (applicationId: string, text: string) =>
    changeApplication(applicationId, '/appeal', { text }),
  sendContactCode: async (
    applicationId: string,
    channel: ContactChannel,
    value: string,
    merchantKey?: string,
    facilityKey?: string,
  ) =>
    post<ResendAnswer>(applicationPath(applicationId, '/contacts/send-code'), {
      channel,
      value,
      merchantKey,
      facilityKey,
    }),
  verifyContact: (
    applicationId: string,
    channel: ContactChannel,
    value: string,
    code: string,
    merchantKey?: string,
    facilityKey?: string,
  ) =>
    changeApplication(applicationId, '/contacts/verify', {
      channel,
      value,
      code,
      merchantKey,
      facilityKey,
    }),
  addPayout: (applicationId: string, account: Body) =>
    changeApplication(applicationId, '/payout-accounts', account),
  removePayout: async (applicationId: string, accountId: string) =>
    remove<OnboardingApplication>(
      applicationPath(applicationId, `/payout-accounts/${pathSegment(accountId)}`),
    ),
  invitations: () => get<CompanyInvitation[]>('/company-invitations'),
  respondInvitation: (memberId: string, accept: boolean) =>
    answerInvitation('company-invitations', memberId, accept),
  pudoInvitations: () => get<CompanyInvitation[]>('/pudo-company-invitations'),
  respondPudoInvitation: (memberId: string, accept: boolean) =>
    answerInvitation('pudo-company-invitations', memberId, accept),
  deliveryInvitations: () => get<CompanyInvitation[]>('/delivery-company-invitations'),
  respondDeliveryInvitation: (memberId: string, accept: boolean) =>
    answerInvitation('delivery-company-invitations', memberId, accept),
};

export const onboardingOptionsApi = {
  options: () => get<OnboardingFormOptions>('/applications/options'),
  merchantRegistration: () =>
    get<OnboardingFormOptions>('/applications/options?merchantRegistration=1'),
};
