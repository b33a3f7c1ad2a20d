import type { IconName } from '@vemora/ui';
import type { RecruitmentTiles } from '../../../api/recruitment/recruitmentRecords';
import type { RecruitmentTab } from '../tabs';

export interface Tile {
  label: string;
  count: keyof RecruitmentTiles;
  icon: IconName;
  /** Stands out while there are any. */
  alerts?: boolean;
  /** Goes when there are none. */
  hidesAtZero?: boolean;
  button: string;
  opens: RecruitmentTab;
  /** The filter of the tab that it opens. */
  status?: string;
}

const TILES: readonly Tile[] = [
  {
    label: 'Open vacancies',
    count: 'openVacancies',
    icon: 'clipboard',
    button: 'See open vacancies',
    opens: 'vacancies',
    status: 'OPEN',
  },
  {
    label: 'Draft vacancies',
    count: 'draftVacancies',
    icon: 'edit',
    button: 'See drafts',
    opens: 'vacancies',
    status: 'DRAFT',
  },
  {
    label: 'Applications to screen',
    count: 'awaitingScreening',
    icon: 'inbox',
    alerts: true,
    button: 'Open the screening queue',
    opens: 'applications',
    status: 'screening',
  },
  {
    label: 'Shortlisted candidates',
    count: 'shortlisted',
    icon: 'user-check',
    button: 'See shortlisted',
    opens: 'applications',
    status: 'shortlisted',
  },
  {
    label: 'At interview stage',
    count: 'interviewStage',
    icon: 'calendar',
    button: 'See interview stage',
    opens: 'applications',
    status: 'interview',
  },
  {
    label: 'Interviews needing an outcome',
    count: 'interviewsToClose',
    icon: 'clock',
    alerts: true,
    button: 'Open interviews',
    opens: 'interviews',
  },
  {
    label: 'Decisions waiting for the CEO',
    count: 'awaitingCeo',
    icon: 'user-check',
    alerts: true,
    button: 'Open CEO approvals',
    opens: 'approvals',
  },
  {
    label: 'Offers waiting for an answer',
    count: 'offersAwaitingResponse',
    icon: 'mail',
    button: 'See offers',
    opens: 'applications',
    status: 'offer',
  },
  {
    label: 'Your upcoming interviews',
    count: 'myUpcomingInterviews',
    icon: 'calendar',
    hidesAtZero: true,
    button: 'Open your interviews',
    opens: 'interviews',
  },
];

/** Those that the worker's access covers, each with its count. */
export const shownTiles = (counts: RecruitmentTiles): (Tile & { value: number })[] =>
  TILES.flatMap((tile) => {
    const value = counts[tile.count] ?? undefined;
    return value === undefined || (tile.hidesAtZero && value === 0) ? [] : [{ ...tile, value }];
  });
