/*
 * Answers administrators with a fixed list of launch checks and the number of failing ones by
 * severity. The list does not change while the program runs.
 */
import type { LaunchCheck } from '../../../../operations-app/api/settings/launchReadiness';
import { administratorsOnly } from '../../administratorsOnly';
import type { Area } from '../../area';

const CHECKS: LaunchCheck[] = [
  {
    id: 'payments-live',
    ok: true,
    severity: 'blocker',
    detail: 'MTN and Airtel payments answer.',
    owner: 'Finance',
    next_step: '',
  },
  {
    id: 'event-delivery',
    ok: false,
    severity: 'blocker',
    detail: 'Two deliveries have been given up.',
    owner: 'Platform',
    next_step: 'Find out why, then replay the dead letters.',
    screen: 'Settings#events',
  },
  {
    id: 'delivery-prices',
    ok: false,
    severity: 'warning',
    detail: 'Mbale has no delivery prices.',
    owner: 'Operations',
    next_step: 'Set the rates of Mbale.',
    screen: 'CityPricing#rates',
  },
  {
    id: 'drone-pads',
    ok: false,
    severity: 'warning',
    detail: 'No landing place has been inspected.',
    owner: 'Operations',
    next_step: 'Inspect the landing places.',
    screen: 'DroneDesk',
  },
];

/**
 * A check that is ok does not count, whatever its severity. The checks above give 1 failing
 * blocker and 2 failing warnings.
 */
const failing = (severity: string) =>
  CHECKS.filter((check) => !check.ok && check.severity === severity).length;

/** What still stands in the way of a launch. Not being ready is a 503 that carries the answer. */
export const launchReadiness: Area = (app) => {
  app.get('/operations/launch-readiness', (c) => {
    administratorsOnly(c.var.person);
    // The status text and the 503 are fixed, not derived from the checks: if the blocker above is
    // set to ok, both have to be changed by hand. The body is complete despite the error code, so
    // a caller has to read it on a 503 too.
    return c.json(
      {
        status: 'not_ready',
        blockers_failing: failing('blocker'),
        warnings_failing: failing('warning'),
        checks: CHECKS,
      },
      503,
    );
  });
};
