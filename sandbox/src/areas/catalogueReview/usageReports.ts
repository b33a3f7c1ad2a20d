/*
 * Reports how quickly approved merchants reach their first milestones and how the assistant is
 * used. The merchant figures are computed from fixed tables, the requested window in days and
 * today's date; the assistant's figures are returned as they stand. Nothing is kept between
 * requests.
 */
import type { AssistantTelemetry } from '../../../../operations-app/api/catalogueReview/assistantTelemetry';
import type { MerchantActivation } from '../../../../operations-app/api/catalogueReview/merchantActivation';
import { DAY_MS } from '../../ago';
import type { Area } from '../../area';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';

/** Merchants approved in each of the last months, the current one first. */
const APPROVED = [4, 11, 9, 14, 8, 6];

/** What share reaches a milestone within 30 days, and after how many. */
const MILESTONES = [
  { milestone: 'ONBOARDING_COMPLETED', within30: 91, days: 1 },
  { milestone: 'FIRST_SELLABLE_LISTING', within30: 73, days: 3.5 },
  { milestone: 'FIRST_ORDER', within30: 52, days: 9 },
  { milestone: 'FIRST_SALE', within30: 47, days: 10 },
];

/**
 * The funnel adds up: 226 succeeded and 15 failed make the 241 tapped. Keep that in step when
 * changing a figure.
 */
const USAGE: AssistantTelemetry = {
  proposal_funnel: { built: 412, shown: 398, tapped: 241, succeeded: 226, failed: 15 },
  model_usage: { calls: 6120, cost_estimate_usd: '48.20' },
  failed_tools: [
    { tool: 'order_lookup', failures: 9 },
    { tool: 'refund_quote', failures: 4 },
  ],
};

/** How merchants and the assistant are doing. */
export const usageReports: Area = (app) => {
  app.get('/operations/merchant-activation', (c) => {
    const window = Number(c.req.query('window'));
    const now = new Date();
    // Gives the first moment of a month in UTC. Date.UTC carries over the year, so two months
    // before January is November, and -1 gives next month.
    const monthsAgo = (months: number) =>
      Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - months, 1);
    // A cohort is mature once the window has passed since its month ended, so even its last
    // merchants had the full time. The share shifts with window and age: for FIRST_ORDER, 60 days
    // and 2 months back, 52 + 5 - 2 = 55, capped at 100.
    return c.json<MerchantActivation>({
      cohorts: APPROVED.map((approved, months) => ({
        cohort: new Date(monthsAgo(months)).toISOString().slice(0, 7),
        approved,
        mature: monthsAgo(months - 1) + window * DAY_MS < now.getTime(),
        stages: MILESTONES.map(({ milestone, within30, days }) => ({
          milestone,
          conversion_pct: Math.min(100, within30 + Math.round((window - 30) / 6) - months),
          median_days_from_approval: days,
        })),
      })),
      approval_time_unknown: 17,
    });
  });

  app.get('/operations/assistant-telemetry', (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    return c.json(USAGE);
  });
};
