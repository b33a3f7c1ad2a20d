import type { MyWorkItem } from '../../api/myWork';
import type { WorkforceProfile } from '../../api/workforceProfile';
import type { RouteName } from '../../desk-kit/appStackParams';
import { hasOwnWork, homeEntry } from './homeEntry';

interface TaskDesk {
  /** Decides whether the worker may take the task. */
  access: RouteName;
  screen: RouteName;
  label: string;
  /** The parameter that carries the record's id. */
  parameter: string;
  fixed?: Record<string, string>;
}

/** How an entry of My work becomes a task to open. */
export const HOME_TASK_DESKS: Record<string, TaskDesk | undefined> = {
  FULFILMENT: {
    access: 'FulfilmentDesk',
    screen: 'FulfilmentDesk',
    label: 'Help an order move',
    parameter: 'orderId',
  },
  SUPPORT: {
    access: 'SupportQueue',
    screen: 'SupportCaseDetail',
    label: 'Help a customer',
    parameter: 'caseId',
  },
  DISPUTES: {
    access: 'Disputes',
    screen: 'Disputes',
    label: 'Resolve a complaint',
    parameter: 'disputeId',
  },
  RISK: {
    access: 'RiskDesk',
    screen: 'RiskCase',
    label: 'Review a safety check',
    parameter: 'flagId',
  },
  RECRUITMENT: {
    access: 'Recruitment',
    screen: 'Recruitment',
    label: 'Review a job application',
    parameter: 'id',
    fixed: { tab: 'applications' },
  },
  DELIVERY_HELP: {
    access: 'SupportQueue',
    screen: 'SupportQueue',
    label: 'Help with a delivery',
    parameter: 'assistanceId',
  },
};

export interface HomeTask {
  screen: RouteName;
  params: Record<string, string>;
  label: string;
  overdue: boolean;
}

/**
 * The entry as a task, or nothing. The service's link counts only if screen, parameter and id all
 * agree with what the desk opens.
 */
function taskOf(item: MyWorkItem, profile: WorkforceProfile, now: number): HomeTask | undefined {
  const desk = Object.hasOwn(HOME_TASK_DESKS, item.desk) && HOME_TASK_DESKS[item.desk];
  if (!desk || !homeEntry(desk.access, profile)) return undefined;
  if (profile.screens?.[desk.screen] === false || item.link?.screen !== desk.screen)
    return undefined;
  const params = item.link.params ?? {};
  const id = params[desk.parameter];
  if (typeof id !== 'string' || !id.trim() || id !== item.id) return undefined;
  const fixed = desk.fixed ?? {};
  if (Object.entries(fixed).some(([key, value]) => params[key] !== value)) return undefined;
  return {
    screen: desk.screen,
    params: { [desk.parameter]: id, ...fixed },
    label: desk.label,
    overdue: Boolean(item.due_at) && Date.parse(item.due_at ?? '') <= now,
  };
}

/** The first entry that the worker can open as a task. */
export function nextHomeTask(
  items: readonly MyWorkItem[],
  profile: WorkforceProfile | null | undefined,
  now = Date.now(),
): HomeTask | undefined {
  if (!hasOwnWork(profile)) return undefined;
  for (const item of items) {
    const task = taskOf(item, profile, now);
    if (task) return task;
  }
  return undefined;
}
