/*
 * Keeps who works for the marketplace, in what job and place and with which access, and a history
 * of the changes. Title, scope, status and modules live on the shared Person objects, so other
 * holders of these see a change at once; the version, manager and added areas are in a file kept
 * here by worker id. A change alters the profile or the file, and changed then raises the version
 * and writes an event. demandVersion compares that version with the one a caller built on, so it
 * has to run before the change.
 */
import type { OperationsModule, WorkerTitle } from '../../../operations-app/api/vocabulary';
import type {
  PlacementGeography,
  PlacementLevel,
  WorkerAreaGrant,
  WorkerRecord,
  WorkerStatus,
  WorkerStatusAction,
  WorkerSummary,
  WorkforceEvent,
} from '../../../operations-app/api/workers/workforce';
import type { WorkScope } from '../../../operations-app/api/workforceProfile';
import { DAY, timeAgo } from '../ago';
import { ROLES } from '../data/roles';
import { TITLE_MODULES } from '../data/titles';
import { refuse } from '../refusal';
import type { Person } from './people';
import type { Places } from './places';

/** What is kept of a worker besides the profile. */
interface File {
  /**
   * Starts at 1 and goes up by one with each call of changed. The record hands it out and
   * demandVersion checks it.
   */
  version: number;
  statusReason?: string;
  /**
   * The manager's id, undefined where nobody was found.
   */
  reportsTo?: string;
  /**
   * Areas beyond the worker's own ward. For those who work in wards alone, #coverAreas copies the
   * ward grants from here into the scope.
   */
  areas: WorkerAreaGrant[];
}

export interface Post {
  title?: WorkerTitle;
  scopeLevel?: PlacementLevel;
  countryId?: string;
  cityId?: string;
  wardId?: string;
  reportsToOperatorId?: string;
}

/**
 * The type admits null and undefined so that a profile's title can be passed to includes as it is.
 */
const LEADS: (WorkerTitle | null | undefined)[] = ['CEO', 'COUNTRY_CEO', 'CITY_MANAGER'];
const STATUS_AFTER: Record<WorkerStatusAction, WorkerStatus> = {
  suspend: 'SUSPENDED',
  reactivate: 'ACTIVE',
  remove: 'REMOVED',
};
const WORDS: Record<WorkerStatusAction, string> = {
  suspend: 'Suspended',
  reactivate: 'Reactivated',
  remove: 'Removed',
};

/**
 * The title makes a worker, not the status. Removing somebody leaves the title in place, so they
 * stay in the lists and can still be looked up.
 */
const isWorker = ({ profile }: Person) => Boolean(profile.title);
/**
 * A ward is no level of its own in a scope: #scopeOf stores it as level CITY with wardOnly set, so
 * that flag has to be looked at first. Without a scope the answer is CITY.
 */
const levelOf = (scope: WorkScope | null | undefined): PlacementLevel =>
  scope?.wardOnly ? 'WARD' : (scope?.level ?? 'CITY');
const colleague = ({ name, profile }: Person) => ({ name, title: profile.title ?? null });

/** Who works for the marketplace: their jobs, places and access, and every change of these. */
export class Workforce {
  /** The modules that each title comes with. */
  titleModules: Record<WorkerTitle, OperationsModule[]> = structuredClone(TITLE_MODULES);
  /**
   * The id of the worker concerned is kept beside the event for filtering, and history takes it
   * off again.
   */
  #events: (WorkforceEvent & { about?: string })[] = [];
  #files = new Map<string, File>();
  #people: Person[];
  #places: Places;

  constructor(people: Record<string, Person>, places: Places) {
    this.#people = Object.values(people);
    this.#places = places;
    const ceo = this.#people.find(({ profile }) => profile.title === 'CEO');
    for (const worker of this.workers()) {
      // The CEO is passed over, being the one who appoints the others here. #fileOf makes the
      // CEO's file when it is first asked for.
      if (worker !== ceo) this.#fileAtStart(worker, ceo);
    }
  }

  #fileAtStart(worker: Person, ceo: Person | undefined) {
    const { scope, status } = worker.profile;
    const file = this.#fileOf(worker);
    file.reportsTo = this.#managerOf(worker)?.id;
    if (scope?.wardOnly) {
      // The first ward is the worker's own and the rest become grants. #coverAreas builds the list
      // from the same split, so the order of the wards carries meaning.
      file.areas = (scope.wards ?? []).slice(1).map(({ id, name }) => ({
        grant_id: `area-${id}`,
        ward_id: id,
        ward_name: name,
        reason: 'Covers for a colleague',
      }));
    }
    this.#note(ceo, worker, 'Appointed', 'New post', 200 * DAY);
    // The rest tells why somebody is not at work. A status other than ACTIVE or REMOVED is written
    // down as a suspension.
    if (status === 'ACTIVE') return;
    file.statusReason = status === 'REMOVED' ? 'Left the company' : 'Shared a password';
    this.#note(
      ceo,
      worker,
      status === 'REMOVED' ? 'Removed' : 'Suspended',
      file.statusReason,
      9 * DAY,
    );
  }

  /**
   * Goes one step up: a country head answers to the CEO, city managers and others with a whole
   * country to the country head, and the rest to the manager of their city. Managers who are not
   * active are passed over, which can leave a worker with none.
   */
  #managerOf({ profile: { title, scope } }: Person): Person | undefined {
    const by = (wanted: WorkerTitle, cityId?: string) =>
      this.#people.find(
        ({ profile }) =>
          profile.title === wanted &&
          profile.status === 'ACTIVE' &&
          (!cityId || profile.scope?.cityId === cityId),
      );
    if (title === 'COUNTRY_CEO') return by('CEO');
    if (title === 'CITY_MANAGER' || scope?.level === 'COUNTRY') return by('COUNTRY_CEO');
    return scope?.cityId ? by('CITY_MANAGER', scope.cityId) : undefined;
  }

  /**
   * Stores the file it makes before returning it, so a caller can write to the result and the
   * change is kept.
   */
  #fileOf({ id }: Person): File {
    const file = this.#files.get(id) ?? { version: 1, areas: [] };
    this.#files.set(id, file);
    return file;
  }

  #note(by: Person | undefined, about: Person | null, action: string, reason = '', ago = 0) {
    // Event ids come from the length of the list, which works as long as events are only added.
    this.#events.push({
      event_id: `workforce-event-${this.#events.length + 1}`,
      action,
      actor_label: by?.name,
      actor_operator_id: by?.id,
      created_at: timeAgo(ago),
      reason,
      about: about?.id,
    });
  }

  workers = (): Person[] => this.#people.filter(isWorker);

  worker = (id: string): Person =>
    this.workers().find((one) => one.id === id) ?? refuse(404, 'This worker does not exist.');

  /** Newest first; of one worker, or of all with the worker's name. */
  history(about?: Person): WorkforceEvent[] {
    return this.#events
      .filter((event) => !about || event.about === about.id)
      .map(({ about: id, ...event }) => {
        // In the list of all workers the name joins the action, such as "Suspended: " and then the
        // name. Events about a title have no worker and keep the plain action.
        const name = !about && this.#people.find((one) => one.id === id)?.name;
        return { ...event, action: name ? `${event.action}: ${name}` : event.action };
      })
      .sort((one, other) => other.created_at.localeCompare(one.created_at));
  }

  summary({ id, name, profile }: Person): WorkerSummary {
    return {
      operatorId: id,
      name,
      title: profile.title ?? null,
      status: profile.status as WorkerStatus,
      scopeLevel: levelOf(profile.scope),
      cityName: profile.scope?.cityName,
      countryName: profile.scope?.countryName,
      modules: profile.modules ?? [],
    };
  }

  /**
   * Builds what the reader sees of a worker. The team is found by looking through the files for
   * those who report to this worker, so there is no second list to keep in step.
   */
  record(worker: Person, reader: Person): WorkerRecord {
    const { scope, reconciliationNote } = worker.profile;
    // The manager's id is taken out of the file because reportsTo in the answer is a person with
    // name and title. The version, areas and status reason go in as they are.
    const { reportsTo, ...file } = this.#fileOf(worker);
    const manager = this.#people.find(({ id }) => id === reportsTo);
    const ward = scope?.wardOnly ? scope.wards?.[0] : undefined;
    return {
      ...this.summary(worker),
      ...file,
      countryId: scope?.countryId,
      cityId: scope?.cityId,
      wardId: ward?.id,
      wardName: ward?.name,
      account: { phone: worker.phone, email: worker.email },
      reportsToOperatorId: reportsTo,
      reportsTo: manager ? colleague(manager) : null,
      team: this.workers()
        .filter((one) => this.#fileOf(one).reportsTo === worker.id)
        .map(colleague),
      reconciliationNote,
      history: this.history(worker),
      canAdminister: this.mayAdminister(reader, worker),
    };
  }

  /** Nobody changes their own access, and a City Manager only the officers of the same city. */
  mayAdminister(by: Person, worker: Person): boolean {
    // The order of the checks matters. Admins and the CEO pass first; then nobody else may touch
    // the CEO or somebody of their own title; a country head may change the others; whoever is
    // left is held to their own city and to workers outside LEADS.
    const { admin, title, canAdministerWorkers, scope } = by.profile;
    if (by === worker || !canAdministerWorkers) return false;
    if (admin || title === 'CEO') return true;
    if (worker.profile.title === 'CEO' || worker.profile.title === title) return false;
    if (title === 'COUNTRY_CEO') return true;
    return !LEADS.includes(worker.profile.title) && worker.profile.scope?.cityId === scope?.cityId;
  }

  /** Where somebody may place workers. */
  placesFor({ profile: { admin, scope } }: Person): PlacementGeography {
    const everywhere = admin || scope?.level === 'PLATFORM';
    // The cities decide the rest, since the wards offered are those of the cities kept here.
    // Somebody without admin rights or a scope gets none of the three.
    const cities = this.#places.cities.filter(
      ({ city_id, country_id }) =>
        everywhere ||
        (scope?.level === 'COUNTRY' ? country_id === scope.countryId : city_id === scope?.cityId),
    );
    const held = new Set(cities.map(({ city_id }) => city_id));
    return {
      countries: this.#places.countries
        .filter(({ country_id }) => everywhere || country_id === scope?.countryId)
        .map(({ country_id, name }) => ({ country_id, name })),
      cities: cities.map(({ city_id, name }) => ({ city_id, name })),
      wards: this.#places.wards
        .filter(({ cityId }) => held.has(cityId))
        .map(({ id, name, cityId }) => ({ ward_id: id, name, city_id: cityId })),
    };
  }

  #scopeOf(by: Person, { scopeLevel, countryId, cityId, wardId }: Post): WorkScope {
    const may = this.placesFor(by);
    const ward = wardId ? this.#places.ward(wardId) : undefined;
    if (scopeLevel === 'PLATFORM') return { level: 'PLATFORM', wardOnly: false, wards: [] };
    // A ward decides the city, and the city in turn the country, whatever else was sent: a ward of
    // city A sent along with city B gives city A. Searching the cities open to the placing person
    // is what keeps others out.
    const city = may.cities.find(({ city_id }) => city_id === (ward?.cityId ?? cityId));
    const inCountry = city && this.#places.city(city.city_id).country_id;
    const country = may.countries.find(({ country_id }) => country_id === (inCountry ?? countryId));
    // A post for a country needs just the country; ward and city posts need a city as well.
    if (!country || (scopeLevel !== 'COUNTRY' && !city)) {
      return refuse(403, 'You cannot place workers there.');
    }
    return {
      level: city ? 'CITY' : 'COUNTRY',
      countryId: country.country_id,
      countryName: country.name,
      cityId: city?.city_id,
      cityName: city?.name,
      wardOnly: Boolean(ward),
      wards: ward ? [{ id: ward.id, name: ward.name }] : [],
    };
  }

  /** Gives somebody a job and a place; their modules stay as they are. */
  place(by: Person, person: Person, post: Post) {
    const { title, reportsToOperatorId } = post;
    if (!title) return refuse(400, 'Choose a job title.');
    // Worked out before anything is written, so a refused place leaves the person unchanged.
    const scope = this.#scopeOf(by, post);
    Object.assign(person.profile, { title, scope, role: ROLES[title] });
    // Without a named manager the new worker reports to whoever places them.
    this.#fileOf(person).reportsTo = reportsToOperatorId ?? by.id;
  }

  setModules({ profile }: Person, modules: readonly OperationsModule[]) {
    // A copy, so that a worker's modules do not change along with the list that was passed in.
    profile.modules = [...modules];
    // The right to administer follows the WORKERS module, so it must be set together with the
    // modules. Admins keep it without the module.
    profile.canAdministerWorkers = profile.admin || modules.includes('WORKERS');
  }

  /** Makes somebody with an account a worker. */
  appoint(
    by: Person,
    person: Person,
    post: Post,
    modules: readonly OperationsModule[],
    reason: string,
  ) {
    // Somebody who was removed still has a title and would count as a worker, so the status lets
    // them be appointed again.
    if (isWorker(person) && person.profile.status !== 'REMOVED') {
      refuse(409, `${person.name} is a worker already.`);
    }
    // Comes first because it can refuse, before the modules and the status are touched.
    this.place(by, person, post);
    this.setModules(person, modules);
    person.profile.status = 'ACTIVE';
    // Clears the reason left from an earlier removal, which would otherwise still show on an
    // active worker.
    this.#fileOf(person).statusReason = undefined;
    this.changed(by, person, 'Appointed', reason);
  }

  setStatus(by: Person, worker: Person, action: WorkerStatusAction, reason: string) {
    worker.profile.status = STATUS_AFTER[action];
    this.#fileOf(worker).statusReason = reason;
    // Removal takes the modules away, while a suspension keeps them, so that reactivating restores
    // the access as it was.
    if (action === 'remove') this.setModules(worker, []);
    this.changed(by, worker, WORDS[action], reason);
  }

  addArea(by: Person, worker: Person, area: { cityId?: string; wardId?: string }, reason: string) {
    // Looked up among the places open to the one who adds, so an area outside their reach is
    // refused like one that does not exist.
    const { wards, cities } = this.placesFor(by);
    const ward = wards.find(({ ward_id }) => ward_id === area.wardId);
    const city = cities.find(({ city_id }) => city_id === area.cityId);
    if (!ward && !city) return refuse(403, 'You cannot place workers there.');
    const { areas } = this.#fileOf(worker);
    // With a ward the wards are compared, otherwise the cities. A grant for a single ward
    // therefore does not stand in the way of adding its whole city.
    if (
      areas.some(({ ward_id, city_id }) =>
        ward ? ward_id === ward.ward_id : city_id === city?.city_id,
      )
    ) {
      return refuse(409, `${worker.name} covers this area already.`);
    }
    areas.push({
      grant_id: `area-${this.#events.length + 1}`,
      city_id: city?.city_id,
      ward_id: ward?.ward_id,
      ward_name: ward?.name,
      reason,
    });
    this.#coverAreas(worker);
  }

  removeAreas(worker: Person, grants: readonly string[]) {
    const file = this.#fileOf(worker);
    // Ids that match no grant are passed over without a refusal.
    file.areas = file.areas.filter(({ grant_id }) => !grants.includes(grant_id));
    this.#coverAreas(worker);
  }

  /** Who works in wards alone works in their own and in those that were added. */
  #coverAreas(worker: Person) {
    const { scope } = worker.profile;
    // Those with a whole city or more keep their scope, as there is no list of wards to widen.
    if (!scope?.wardOnly) return;
    const added = this.#fileOf(worker).areas.flatMap(({ ward_id, ward_name }) =>
      ward_id ? [{ id: ward_id, name: ward_name ?? ward_id }] : [],
    );
    // Rebuilt from the own ward and the grants, not added to, so it can run again without doubling
    // wards: wards A and B with grants B and C become A, B and C. Grants for a city bring no ward
    // and are left out.
    scope.wards = [...(scope.wards ?? []).slice(0, 1), ...added];
  }

  /** Records a change, after which whoever saw the worker before must look again. */
  changed(by: Person, worker: Person, action: string, reason: string) {
    this.#fileOf(worker).version += 1;
    this.#note(by, worker, action, reason);
  }

  setTitleModules(by: Person, title: WorkerTitle, modules: OperationsModule[], reason: string) {
    // Workers who have the title already keep their modules, because setModules gave them a list
    // of their own. The event is about nobody, so it shows in the full history and not in that of
    // one worker.
    this.titleModules = { ...this.titleModules, [title]: modules };
    this.#note(by, null, `Changed what a ${ROLES[title].title} comes with`, reason);
  }

  /** A change built on an older record than the present one is refused. */
  demandVersion(worker: Person, expected: number | undefined) {
    // A missing version is refused too, since undefined never equals a number.
    if (expected !== this.#fileOf(worker).version) {
      refuse(409, `A colleague has changed ${worker.name} meanwhile. Look again.`);
    }
  }
}
