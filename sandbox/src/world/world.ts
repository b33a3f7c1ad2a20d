/*
 * Builds the state that the areas work on, and handles sign-in sessions and security events
 * itself. The parts are made once, as fields, and are linked by passing the same people, orders or
 * places to several of them, so a change made through one is seen by the others. Fields are set
 * from top to bottom, so a part has to stand below those it is given. The constructor body runs
 * last and opens sessions for people with an account.
 */
import { randomUUID } from 'node:crypto';
import { WHOLESALE_RATES } from '../data/categoryRates';
import { SECOND_PICKUP_DEFAULTS } from '../data/dispatch';
import { INTERCITY_ROUTES } from '../data/intercity';
import { PUDO_COLLECTIONS } from '../data/pudoCollections';
import { CatalogueNodes } from './catalogueNodes';
import { CatalogueProducts } from './catalogueProducts';
import { Categories } from './categories';
import { CategoryMeasurements } from './categoryMeasurements';
import { CityChanges } from './cityChanges';
import { DeliveryPrices } from './deliveryPrices';
import { FieldMapping } from './fieldMapping';
import { GoogleHandshakes } from './googleHandshakes';
import { HandlingServices } from './handlingServices';
import { JobApplications } from './jobApplications';
import { createOrders } from './orders';
import { PartnerAccounts } from './partnerAccounts';
import { PartnerApplications } from './partnerApplications';
import { createPayouts } from './payouts';
import { createPeople, type Person } from './people';
import { PersonalSales } from './personalSales';
import { Places } from './places';
import { Recruitment } from './recruitment';
import { ReferralPartners } from './referralPartners';
import { Refunds } from './refunds';
import { RiderReleases } from './riderReleases';
import { createRiskSignals } from './riskSignals';
import { SentCodes } from './sentCodes';
import { ShippingPolicies } from './shippingPolicies';
import { Stations } from './stations';
import { createSupportCases } from './supportCases';
import { WorkerEarnings } from './workerEarnings';
import { Workforce } from './workforce';

export type Device = { label: string; platform: string };

export type Session = {
  id: string;
  token: string;
  personId: string;
  /**
   * Taken from the person's account when the session is opened.
   */
  actorType: 'OPERATOR' | 'CUSTOMER';
  /** The application it was opened in, as its code. */
  app: string;
  device: Device;
  lastActiveAt: number;
  /**
   * Set when the session is opened; later activity kept in lastActiveAt does not extend it by
   * itself.
   */
  expiresAt: number;
  /** Until when a passed step-up counts. */
  confirmedUntil: number;
};

const HOUR_MS = 3_600_000;
/**
 * In milliseconds this makes 12 × 3600000 = 43200000 after the session was opened.
 */
const SESSION_HOURS = 12;

/** What the areas share; whatever belongs to one area alone is kept there. */
export class World {
  /**
   * Workforce and WorkerEarnings work on the same Person objects, so a suspension in the one stops
   * the shares in the other. Replacing this object later would leave the parts with the old
   * people.
   */
  people = createPeople();
  orders = createOrders();
  refunds = new Refunds(this.orders, this.people);
  partnerApplications = new PartnerApplications(this.people);
  payouts = createPayouts(this.orders);
  partnerAccounts = new PartnerAccounts();
  supportCases = createSupportCases(this.orders);
  riskSignals = createRiskSignals();
  stations = new Stations();
  cityChanges = new CityChanges();
  /**
   * The inner list of partners is copied as well, because a spread copies one level and the worlds
   * would otherwise share it.
   */
  intercityRoutes = INTERCITY_ROUTES.map((one) => ({ ...one, partners: [...one.partners] }));
  deliveryPrices = new DeliveryPrices();
  handlingServices = new HandlingServices();
  referralPartners = new ReferralPartners();
  riderReleases = new RiderReleases();
  /**
   * Copies of the rows, so that a change in this world does not reach the seed data.
   */
  pudoCollections = PUDO_COLLECTIONS.map((one) => ({ ...one }));
  shippingPolicies = new ShippingPolicies();
  categories = new Categories();
  catalogueNodes = new CatalogueNodes(this.categories);
  catalogueProducts = new CatalogueProducts();
  wholesaleRates = WHOLESALE_RATES.map((one) => ({ ...one }));
  categoryMeasurements = new CategoryMeasurements();
  places = new Places();
  personalSales = new PersonalSales();
  workforce = new Workforce(this.people, this.places);
  recruitment = new Recruitment(this.people);
  /**
   * Takes the recruitment made just above, so the two lines cannot change places.
   */
  jobApplications = new JobApplications(this.people, this.recruitment);
  fieldMapping = new FieldMapping(this.people);
  earnings = new WorkerEarnings(this.people);
  secondPickup = { ...SECOND_PICKUP_DEFAULTS };
  /**
   * The latest opened stands first, as openSession puts new ones in front.
   */
  sessions: Session[] = [];
  codes = new SentCodes();
  google = new GoogleHandshakes();

  constructor() {
    // By now the fields are set, among them the list of sessions that is filled here.
    for (const person of Object.values(this.people)) {
      if (person.account) this.#haveOlderDevices(person);
    }
  }

  person(id: string): Person | undefined {
    // Searches by the person's own id and not by the key in people. An unknown id gives undefined,
    // and the caller decides what that means.
    return Object.values(this.people).find((person) => person.id === id);
  }

  sessionsOf(person: Person): Session[] {
    return this.sessions.filter((session) => session.personId === person.id);
  }

  /** Signs a person in on a device. */
  openSession(person: Person, app = 'OPERATOR', device?: Device): Session {
    // An ordinary error and not a refusal, so a caller has to check for an account beforehand.
    if (!person.account) throw new Error(`${person.name} has no account to sign in to yet.`);
    const now = Date.now();
    // The id and the token are drawn apart, so knowing the id of a session does not give its
    // token. Without a device a default one is entered.
    const session: Session = {
      id: randomUUID(),
      token: randomUUID(),
      personId: person.id,
      actorType: person.account,
      app,
      device: device ?? { label: 'Operations app', platform: 'Android' },
      lastActiveAt: now,
      expiresAt: now + SESSION_HOURS * HOUR_MS,
      confirmedUntil: 0,
    };
    this.sessions.unshift(session);
    return session;
  }

  endSessions(ended: (session: Session) => boolean): number {
    const before = this.sessions.length;
    // Puts a new array in place of the old one, so a list taken from sessions earlier still holds
    // the ended ones. The result is how many were ended, 0 if none matched.
    this.sessions = this.sessions.filter((session) => !ended(session));
    return before - this.sessions.length;
  }

  noteSecurityEvent(person: Person, type: string, device?: Device) {
    // The newest event goes first. Without a device its two fields become empty strings, not
    // undefined.
    person.activity.unshift({
      id: randomUUID(),
      type,
      at: new Date().toISOString(),
      deviceLabel: device?.label ?? '',
      platform: device?.platform ?? '',
    });
  }

  /**
   * Gives a person two sessions besides those opened later, so that there is something to list and
   * to end.
   */
  #haveOlderDevices(person: Person) {
    const phone = this.openSession(person, 'OPERATOR', {
      label: 'Galaxy A15',
      platform: 'Android',
    });
    // Moves the last activity back and leaves expiresAt alone, so even the laptop, last used 50
    // hours ago, stays valid for the full twelve hours from the start.
    phone.lastActiveAt -= 5 * HOUR_MS;
    const laptop = this.openSession(person, 'OPERATOR', { label: 'Chrome', platform: 'Windows' });
    laptop.lastActiveAt -= 50 * HOUR_MS;
  }
}
