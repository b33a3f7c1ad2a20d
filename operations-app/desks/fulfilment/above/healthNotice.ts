import type { WorkerHealthReport } from '../../../api/fulfilment/fulfilment';

interface Notice {
  tone: 'warning' | 'alert';
  text: string;
}

const SILENT_TOO_LONG = 5;

type Job = WorkerHealthReport['jobs'][number];

const isFailing = ({ critical, consecutive_failures, silent_minutes }: Job): boolean =>
  critical && (consecutive_failures > 0 || silent_minutes > SILENT_TOO_LONG);

const jobWords = ({ job, consecutive_failures: failures, silent_minutes, error }: Job): string =>
  failures
    ? `${job} (${failures} failures: ${error ?? ''})`
    : `${job} (silent ${silent_minutes} min)`;

/** What officers must know of the jobs that run the timers; nothing while these are well. */
export function healthNotice({
  recorded,
  jobs,
  missing_critical,
}: WorkerHealthReport): Notice | undefined {
  if (!recorded) {
    return {
      tone: 'warning',
      text: 'No worker run has been recorded. Timers, reminders and escalations do not run until the worker is running.',
    };
  }
  const troubles = [
    ...jobs.filter(isFailing).map(jobWords),
    ...missing_critical.map((job) => `${job} (never ran)`),
  ];
  if (!troubles.length) return undefined;
  return {
    tone: 'alert',
    text: `Background jobs need attention: ${troubles.join('; ')}. Timers may be late; tell your City Manager.`,
  };
}
