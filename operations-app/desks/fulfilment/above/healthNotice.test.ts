import type { WorkerHealthReport } from '../../../api/fulfilment/fulfilment';
import { healthNotice } from './healthNotice';

const JOB = { job: 'timers', critical: true, consecutive_failures: 0, silent_minutes: 5 };

const notice = (jobs: WorkerHealthReport['jobs'], more: Partial<WorkerHealthReport> = {}) =>
  healthNotice({ recorded: true, missing_critical: [], jobs, ...more })?.text;

test.each([
  [undefined, JOB],
  ['timers (silent 6 min)', { ...JOB, silent_minutes: 6 }],
  ['timers (2 failures: no memory)', { ...JOB, consecutive_failures: 2, error: 'no memory' }],
  ['timers (2 failures: )', { ...JOB, consecutive_failures: 2, error: null }],
  [undefined, { ...JOB, critical: false, consecutive_failures: 9, silent_minutes: 900 }],
])('%s', (trouble, job) => {
  const words = trouble && `Background jobs need attention: ${trouble}. Timers may be late;`;
  expect(notice([job])?.slice(0, words?.length)).toBe(words);
});

test('jobs that never ran come last, and count only where runs are recorded', () => {
  const missing_critical = ['reminders'];
  const failing = { ...JOB, silent_minutes: 6 };
  expect(notice([failing], { missing_critical })).toMatch(
    /: timers \(silent 6 min\); reminders \(never ran\)\. /,
  );
  expect(notice([failing], { missing_critical, recorded: false })).toMatch(/^No worker run/);
});
