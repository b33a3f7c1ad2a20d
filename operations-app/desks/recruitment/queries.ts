import { keepPreviousData, queryOptions } from '@tanstack/react-query';
import { recruitmentApi } from '../../api/recruitment/recruitment';
import type {
  RecruitmentApplicationFilters,
  RecruitmentEmailStatus,
} from '../../api/recruitment/recruitmentRecords';

declare global {
  interface ReadFamilies {
    'recruitment-me': true;
    'recruitment-dashboard': true;
    'recruitment-workers': true;
    'recruitment-vacancies': true;
    'recruitment-vacancy': true;
    'recruitment-applications': true;
    'recruitment-application': true;
    'recruitment-interviews': true;
    'recruitment-approvals': true;
    'recruitment-content': true;
    'recruitment-access': true;
    'recruitment-settings': true;
    'recruitment-emails': true;
    'recruitment-audit': true;
  }
}

/** Candidates' details, access and addresses leave the memory with the tab that showed them. */
const NOT_KEPT = { staleTime: 0, gcTime: 0 };

export const recruitmentMe = () =>
  queryOptions({
    queryKey: ['recruitment-me'],
    queryFn: recruitmentApi.me,
    staleTime: 30_000,
  });

export const recruitmentDashboard = () =>
  queryOptions({
    queryKey: ['recruitment-dashboard'],
    queryFn: recruitmentApi.dashboard,
    ...NOT_KEPT,
  });

/** @param typed As it stands in the field; blanks around it aren't searched for. */
export const recruitmentWorkers = (typed: string) =>
  queryOptions({
    queryKey: ['recruitment-workers', typed],
    queryFn: () => recruitmentApi.workers(typed.trim()),
  });

export const recruitmentVacancies = (status: string, typed: string) =>
  queryOptions({
    queryKey: ['recruitment-vacancies', status, typed],
    queryFn: () => recruitmentApi.vacancies(status, typed.trim()),
    // What the worker may do and the choices of the editor are the same under every filter.
    placeholderData: keepPreviousData,
  });

export const recruitmentVacancy = (vacancyId: string) =>
  queryOptions({
    queryKey: ['recruitment-vacancy', vacancyId],
    queryFn: () => recruitmentApi.vacancy(vacancyId),
  });

export const recruitmentApplications = (filters: RecruitmentApplicationFilters) => {
  const { status, vacancyId, department, q, from, mine, page } = filters;
  return queryOptions({
    queryKey: ['recruitment-applications', status, vacancyId, department, q, from, mine, page],
    queryFn: () => recruitmentApi.applications(filters),
    // The choices of the filters come with the answer, and must not go while the next one is read.
    placeholderData: keepPreviousData,
  });
};

export const recruitmentApplication = (applicationId: string) =>
  queryOptions({
    queryKey: ['recruitment-application', applicationId],
    queryFn: () => recruitmentApi.application(applicationId),
    ...NOT_KEPT,
  });

export const recruitmentInterviews = (when: 'upcoming' | 'past') =>
  queryOptions({
    queryKey: ['recruitment-interviews', when],
    queryFn: () => recruitmentApi.interviews(when),
    ...NOT_KEPT,
  });

export const recruitmentApprovals = () =>
  queryOptions({
    queryKey: ['recruitment-approvals'],
    queryFn: recruitmentApi.approvals,
    ...NOT_KEPT,
  });

export const recruitmentContent = () =>
  queryOptions({ queryKey: ['recruitment-content'], queryFn: recruitmentApi.content });

export const recruitmentAccess = () =>
  queryOptions({ queryKey: ['recruitment-access'], queryFn: recruitmentApi.access, ...NOT_KEPT });

export const recruitmentSettings = () =>
  queryOptions({ queryKey: ['recruitment-settings'], queryFn: recruitmentApi.settings });

export const recruitmentEmails = (status: RecruitmentEmailStatus) =>
  queryOptions({
    queryKey: ['recruitment-emails', status],
    queryFn: () => recruitmentApi.emails(status),
    placeholderData: keepPreviousData,
    ...NOT_KEPT,
  });

export const recruitmentAudit = (entityType: string, page: number) =>
  queryOptions({
    queryKey: ['recruitment-audit', entityType, page],
    queryFn: () => recruitmentApi.audit(entityType, page),
    ...NOT_KEPT,
  });
