import {
  OPERATIONS_MODULES,
  type OperationsModule,
  WORKER_TITLES,
  type WorkerTitle,
  workLabel,
} from '../../api/vocabulary';
import type { PlacementLevel } from '../../api/workers/workforce';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { validWorkerPlacement } from './workerRules';

/** A post as it is chosen in a form; nothing chosen is an empty text. */
export interface Placement {
  title: WorkerTitle | '';
  /** What is chosen; the title may fix another one. */
  level: PlacementLevel;
  cityId: string;
  countryId: string;
  wardId: string;
}

const LEVELS: Partial<Record<WorkerTitle, PlacementLevel>> = {
  CEO: 'PLATFORM',
  COUNTRY_CEO: 'COUNTRY',
  CITY_MANAGER: 'CITY',
  WARD_MANAGER: 'WARD',
  AGENTS_OFFICER: 'CITY',
  CUSTOMER_GROWTH_OFFICER: 'CITY',
};

/** The titles that leave no choice of the level. */
export const FIXED_LEVEL_TITLES = Object.keys(LEVELS) as readonly WorkerTitle[];

export const placementLevel = (
  title: WorkerTitle | '' | null | undefined,
  chosen: PlacementLevel,
): PlacementLevel => (title && LEVELS[title]) || chosen;

export const maySetLevel = (me: WorkforceProfile, title: WorkerTitle | ''): boolean =>
  title !== '' &&
  !FIXED_LEVEL_TITLES.includes(title) &&
  (me.admin === true || me.title === 'COUNTRY_CEO');

export const CITY_EXCLUDED_MODULES: readonly OperationsModule[] = ['POLICIES'];

/** What City Managers may give without holding it. */
export const CITY_MANAGER_EXTRA_MODULES: readonly OperationsModule[] = [
  'CHAT',
  'WARD_DESK',
  'CUSTOMER_GROWTH',
  'BUSINESS_DEVELOPMENT_PARTNER',
];

const LEADS: readonly (WorkerTitle | '' | null)[] = ['CEO', 'COUNTRY_CEO', 'CITY_MANAGER'];

/** The modules that the signed-in worker may give to somebody with this level and title. */
export function grantableModules(
  me: WorkforceProfile,
  level: PlacementLevel,
  title: WorkerTitle | '' | null | undefined,
): OperationsModule[] {
  const managesCity = me.title === 'CITY_MANAGER' && me.canAdministerWorkers === true;
  const mayGive = (module: OperationsModule) =>
    me.admin === true ||
    me.modules?.includes(module) ||
    (managesCity && CITY_MANAGER_EXTRA_MODULES.includes(module));
  const fits = (module: OperationsModule) => {
    if (level === 'WARD') return module === 'WARD_DESK';
    if (level === 'CITY' && CITY_EXCLUDED_MODULES.includes(module)) return false;
    const administers = LEADS.includes(title ?? '') || (me.admin === true && level === 'PLATFORM');
    return module !== 'WORKERS' || administers;
  };
  return OPERATIONS_MODULES.filter((module) => mayGive(module) && fits(module));
}

/** What a title may come with, whoever decides it. */
export const titleModuleOptions = (title: WorkerTitle): OperationsModule[] =>
  OPERATIONS_MODULES.filter((module) =>
    title === 'WARD_MANAGER'
      ? module === 'WARD_DESK'
      : module !== 'WORKERS' || LEADS.includes(title ?? ''),
  );

export const moduleLabel = (module: OperationsModule): string =>
  module === 'WARD_DESK' ? 'Ward desk' : workLabel(module);

export const moduleLabels = (modules: readonly OperationsModule[], between = ', '): string =>
  modules.map(moduleLabel).join(between);

type May = (me: WorkforceProfile) => boolean;
const never: May = () => false;
const administrators: May = (me) => me.admin === true;
const approversOfManagers: May = (me) => me.canApproveCityManagers === true;

/** Who may give a title in which form; those that aren't named here everybody may. */
const GIVEN_BY = {
  position: { CEO: administrators, COUNTRY_CEO: administrators },
  appointment: { CEO: administrators, COUNTRY_CEO: never, CITY_MANAGER: approversOfManagers },
  application: { CEO: never, COUNTRY_CEO: never, CITY_MANAGER: approversOfManagers },
} satisfies Record<string, Partial<Record<WorkerTitle, May>>>;

export function titleOptions(form: keyof typeof GIVEN_BY, me: WorkforceProfile) {
  const rules: Partial<Record<WorkerTitle, May>> = GIVEN_BY[form];
  return WORKER_TITLES.filter((title) => rules[title]?.(me) ?? true).map((title) => ({
    value: title,
    label: workLabel(title),
  }));
}

export const isPlaced = ({ title, level, cityId, countryId, wardId }: Placement): boolean =>
  validWorkerPlacement(title, placementLevel(title, level), cityId, countryId, wardId);

/** The id of the place at its own level; the others aren't sent. */
export function placeIds({ title, level, cityId, countryId, wardId }: Placement) {
  const at = placementLevel(title, level);
  return {
    cityId: at === 'CITY' && cityId ? cityId : undefined,
    countryId: at === 'COUNTRY' && countryId ? countryId : undefined,
    wardId: at === 'WARD' ? wardId : undefined,
  };
}

/** A post as appointments and changes send it: one in a ward names no level. */
export function postOf(placement: Placement & { title: WorkerTitle }) {
  const level = placementLevel(placement.title, placement.level);
  return {
    title: placement.title,
    scopeLevel: level === 'WARD' ? undefined : level,
    ...placeIds(placement),
  };
}

/** Whether the post has a title, which the sending needs to know. */
export const hasTitle = <Values extends Placement>(
  placement: Values,
): placement is Values & { title: WorkerTitle } => placement.title !== '';
