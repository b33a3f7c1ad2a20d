import { ApiError, type ApiErrorBody } from '../../core/client';
import { get } from '../request';

export interface LaunchCheck {
  id: string;
  ok: boolean;
  /** "blocker" stops the launch; any other word is less. */
  severity: string;
  detail?: string;
  owner?: string;
  next_step?: string;
  /** A route name, which "#" and a tab may follow. */
  screen?: string;
}

export interface LaunchReadiness {
  /** "ready" when no blocker fails. */
  status: string;
  blockers_failing?: number;
  warnings_failing?: number;
  checks: LaunchCheck[];
}

const isReadiness = (body?: ApiErrorBody): body is ApiErrorBody & LaunchReadiness =>
  Array.isArray(body?.checks);

/** The service answers 503 while it is not ready; the checks in that answer are what staff ask for. */
export const getLaunchReadiness = () =>
  get<LaunchReadiness>('/operations/launch-readiness').catch((failure: unknown) => {
    if (failure instanceof ApiError && failure.status === 503 && isReadiness(failure.body)) {
      return failure.body;
    }
    throw failure;
  });
