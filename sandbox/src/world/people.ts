import type { WorkerTitle } from '../../../operations-app/api/vocabulary';
import type { WorkforceProfile, WorkScope } from '../../../operations-app/api/workforceProfile';
import { DAY, timeAgo } from '../ago';
import { PEOPLE, type PersonId } from '../data/people';
import { CITIES, type CityId, COUNTRY, wardsOf } from '../data/places';
import { ROLES } from '../data/roles';
import { STAFF_AGREEMENT, STAFF_DOCUMENTS } from '../data/staffApplication';
import { TITLE_MODULES } from '../data/titles';
import { staffChecklist } from '../staffChecklist';

/** One person as the sample data describes them; everything left out is ordinary. */
export type PersonSeed = {
  name: string;
  /** What is special about them, shown where one chooses whom to sign in as. */
  note?: string;
  title?: WorkerTitle;
  /** The area they work in. Without one they have no work area. */
  place?: 'everywhere' | 'uganda' | CityId;
  wardOnly?: boolean;
  /** Null: they have no account yet. */
  account?: 'OPERATOR' | 'CUSTOMER' | null;
  googleLinked?: boolean;
  twoStep?: boolean;
  lock?: Lock;
  /** The status of their application to the staff. Approved: they have not opened the console since. */
  application?: string;
  profile?: Partial<WorkforceProfile>;
};

/** How the person locks the application; the secret is a PIN or a pattern such as "1-2-5-8". */
export type Lock = { method: string; secret?: string };

export type Contact = { id: string; channel: string; value: string };

export type SecurityEvent = {
  id: string;
  type: string;
  at: string;
  deviceLabel: string;
  platform: string;
};

export type Application = {
  applicationId: string;
  kind: string;
  status: string;
  version: number;
  data: Record<string, unknown>;
  [field: string]: unknown;
};

export type Person = {
  id: string;
  name: string;
  note: string;
  account: 'OPERATOR' | 'CUSTOMER' | null;
  email: string;
  phone: string | null;
  googleLinked: boolean;
  twoStep: boolean;
  lock: Lock;
  extraContacts: Contact[];
  activity: SecurityEvent[];
  /** Newest first. */
  applications: Application[];
  profile: WorkforceProfile;
};

function scopeOf({ place, wardOnly = false }: PersonSeed): WorkScope | null {
  if (!place) return null;
  if (place === 'everywhere') return { level: 'PLATFORM', wardOnly, wards: [] };
  const country = { countryId: COUNTRY.id, countryName: COUNTRY.name };
  if (place === 'uganda') return { level: 'COUNTRY', ...country, wardOnly, wards: [] };
  const city = { cityId: place, cityName: CITIES[place].name };
  return { level: 'CITY', ...country, ...city, wardOnly, wards: wardOnly ? wardsOf(place) : [] };
}

function profileOf(id: string, seed: PersonSeed): WorkforceProfile {
  const modules = seed.title ? [...TITLE_MODULES[seed.title]] : [];
  return {
    operatorId: id,
    status: 'ACTIVE',
    name: seed.name,
    title: seed.title ?? null,
    admin: false,
    scope: scopeOf(seed),
    modules,
    screens: {},
    role: seed.title && ROLES[seed.title],
    canAdministerWorkers: modules.includes('WORKERS') || seed.profile?.admin === true,
    canApproveCityManagers: false,
    titleDefaultModules: TITLE_MODULES,
    ...structuredClone(seed.profile),
  };
}

const staffApplication = (id: string, name: string, status: string): Application => {
  const application: Application = {
    applicationId: `application-${id}`,
    kind: 'OPERATOR',
    status,
    version: 3,
    data: { fullName: name },
    contacts: [],
    documents: [],
    requiredDocuments: STAFF_DOCUMENTS,
    agreements: [{ ...STAFF_AGREEMENT, accepted: true, acceptedAt: timeAgo(4 * DAY) }],
    payoutAccounts: [],
    reviewNote:
      status === 'MORE_INFORMATION_REQUIRED'
        ? 'Add a photo of each side of your National ID.'
        : null,
    submittedAt: timeAgo((3 + name.length) * DAY),
  };
  return Object.assign(application, staffChecklist(application));
};

function personFrom(id: string, seed: PersonSeed, index: number): Person {
  return {
    id,
    name: seed.name,
    note: seed.note ?? '',
    account: seed.account === undefined ? 'OPERATOR' : seed.account,
    email: `${seed.name.toLowerCase().replace(' ', '.')}@example.com`,
    phone: `+2567010000${String(index).padStart(2, '0')}`,
    googleLinked: seed.googleLinked ?? true,
    twoStep: seed.twoStep ?? false,
    lock: seed.lock ? { ...seed.lock } : { method: 'NONE' },
    extraContacts: [],
    activity: [],
    applications: seed.application ? [staffApplication(id, seed.name, seed.application)] : [],
    profile: profileOf(id, seed),
  };
}

/** Everybody, as they are before anybody has done anything. */
export const createPeople = () =>
  Object.fromEntries(
    Object.entries(PEOPLE).map(([id, seed], index) => [id, personFrom(id, seed, index)]),
  ) as Record<PersonId, Person>;
