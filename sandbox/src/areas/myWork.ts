/*
 * Answers with the open tasks that fall to the signed-in worker. The tasks are a fixed list; each
 * request drops those whose order, support case or risk signal has moved on in the shared world,
 * then those of desks the worker's profile does not cover. What is left gets a due time and a link
 * to the screen that handles it. No task is changed here, so work done in other areas is what
 * empties the list.
 */
import type { OperationsModule } from '../../../operations-app/api/vocabulary';
import type { WorkforceProfile } from '../../../operations-app/api/workforceProfile';
import type { Area } from '../area';
import { isClosed } from '../world/riskSignals';

type Task = {
  desk: string;
  id: string;
  title: string;
  /** Negative: late. Null: no hurry. */
  dueInMinutes: number | null;
  screen: string;
  /** What the screen calls the record. */
  parameter: string;
  /** For an order: it needs somebody only in this state. */
  orderState?: string;
};

/**
 * An id must equal that of the record in the world, or isDone cannot see that the work is
 * finished.
 */
const TASKS: Task[] = [
  {
    desk: 'FULFILMENT',
    id: 'order-00001001',
    title: 'Mama Rose Kitchen has not accepted order VM-1001',
    dueInMinutes: -12,
    screen: 'FulfilmentDesk',
    parameter: 'orderId',
    orderState: 'MERCHANT_NOTIFIED',
  },
  {
    desk: 'FULFILMENT',
    id: 'order-00001004',
    title: 'Order VM-1004 waits for a delivery partner',
    dueInMinutes: 10,
    screen: 'FulfilmentDesk',
    parameter: 'orderId',
    orderState: 'AWAITING_RIDER_ASSIGNMENT',
  },
  {
    desk: 'SUPPORT',
    id: 'case-2001',
    title: 'Customer was charged twice',
    dueInMinutes: 45,
    screen: 'SupportCaseDetail',
    parameter: 'caseId',
  },
  {
    desk: 'DISPUTES',
    id: 'dispute-3001',
    title: 'Wrong shoe size in order VM-0987',
    dueInMinutes: 180,
    screen: 'Disputes',
    parameter: 'disputeId',
  },
  {
    desk: 'RISK',
    id: 'flag-4001',
    title: 'Five accounts on one phone',
    dueInMinutes: -90,
    screen: 'RiskCase',
    parameter: 'flagId',
  },
  {
    desk: 'DELIVERY_HELP',
    id: 'assistance-5001',
    title: 'Delivery partner cannot find the customer in Ntinda',
    dueInMinutes: 5,
    screen: 'SupportQueue',
    parameter: 'assistanceId',
  },
  {
    desk: 'RECRUITMENT',
    id: 'application-6001',
    title: 'Candidate for Fulfilment Officer in Jinja',
    dueInMinutes: null,
    screen: 'Recruitment',
    parameter: 'id',
  },
];

/**
 * RECRUITMENT has no entry because concerns decides it by the recruitment part of the profile
 * instead of a module.
 */
const MODULES: Record<string, OperationsModule> = {
  FULFILMENT: 'ORDERS',
  SUPPORT: 'SUPPORT',
  DELIVERY_HELP: 'SUPPORT',
  DISPUTES: 'DISPUTES',
  RISK: 'RISK',
};

const concerns = ({ desk }: Task, { modules = [], recruitment }: WorkforceProfile) =>
  desk === 'RECRUITMENT' ? !!recruitment : modules.some((held) => held === MODULES[desk]);

/** The tasks that wait for the signed-in worker, across the desks. */
export const myWork: Area = (app, world) => {
  // Due times count from the start, not from each request; otherwise a task due in 10 minutes
  // would stay 10 minutes away forever.
  const startedAt = Date.now();
  // A task whose id is in none of the three lists stays open. Order VM-1001 drops out as soon as
  // its state is no longer MERCHANT_NOTIFIED.
  const isDone = ({ id, orderState }: Task) =>
    world.orders.some(({ order }) => order.order_id === id && order.state !== orderState) ||
    world.supportCases.some((one) => one.id === id && one.status === 'RESOLVED') ||
    world.riskSignals.some((one) => one.id === id && isClosed(one));
  // With -12 the due time lies 12 minutes before the start, so the task is late from the
  // beginning.
  const dueAt = ({ dueInMinutes }: Task) =>
    dueInMinutes === null ? null : new Date(startedAt + dueInMinutes * 60_000).toISOString();

  app.get('/operations/my-work', (c) =>
    c.json({
      items: TASKS.filter((task) => !isDone(task) && concerns(task, c.var.person.profile)).map(
        (task) => ({
          desk: task.desk,
          id: task.id,
          title: task.title,
          due_at: dueAt(task),
          link: {
            screen: task.screen,
            params: {
              [task.parameter]: task.id,
              ...(task.desk === 'RECRUITMENT' && { tab: 'applications' }),
            },
          },
        }),
      ),
      generated_at: new Date().toISOString(),
      partial: false,
    }),
  );
};
