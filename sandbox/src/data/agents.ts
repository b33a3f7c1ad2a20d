/*
 * Turns short seed lists into the agent applications, Agents and Master Agents of the sandbox. The
 * three exported functions build new objects at every call, so a caller may change its result
 * without touching the seeds. Ids, phone endings and wards follow from an entry's place in its
 * list, so inserting one in the middle shifts those after it; add new entries at the end.
 */
import type {
  AgentAccount,
  AgentApplication,
} from '../../../operations-app/api/agents/agentAdmission';
import { CITIES, type CityId } from './places';

/** Master Agents, with the code by which they invite their Agents. */
export const AGENT_BUSINESSES = [
  { id: 'business-1', legal_name: 'Ankole Traders Ltd', code: 'ANKOLE-24', city: 'mbarara' },
  { id: 'business-2', legal_name: 'Nile Commerce Network Ltd', code: 'NILE-11', city: 'jinja' },
  { id: 'business-3', legal_name: 'Kampala Home Shops Ltd', code: 'HOME-07', city: 'kampala' },
] as const;

/**
 * Puts the city's id beside each record, as the ward entries carry only a city name.
 */
interface Located {
  cityId: CityId;
}

interface ApplicantSeed {
  name: string;
  city: CityId;
  status?: string;
  /**
   * Matches a code in AGENT_BUSINESSES when the applicant was invited.
   */
  code?: string;
  /** Of a Master Agent. */
  business?: string;
  clarification?: string;
  note?: string;
}

const APPLICANTS: ApplicantSeed[] = [
  { name: 'Scovia Ninsiima', city: 'mbarara', code: 'ANKOLE-24' },
  { name: 'Gerald Muhwezi', city: 'mbarara', clarification: 'The new photo shows the whole card.' },
  { name: 'Immaculate Kyarisiima', city: 'mbarara' },
  { name: 'Elias Tukamuhebwa', city: 'mbarara', code: 'ANKOLE-24' },
  { name: 'Prossy Atuhaire', city: 'mbarara' },
  { name: 'Vincent Byamukama', city: 'mbarara' },
  {
    name: 'Olive Kansiime',
    city: 'mbarara',
    status: 'RETURNED',
    note: 'Send the card’s back too.',
  },
  { name: 'Julius Bamwine', city: 'mbarara', status: 'REJECTED', note: 'Not reachable.' },
  { name: 'Halima Nakitende', city: 'kampala', code: 'HOME-07' },
  { name: 'Godfrey Lubwama', city: 'kampala' },
  { name: 'Beatrice Tushabe', city: 'mbarara', business: 'Rwizi Distribution Ltd' },
  { name: 'Ibrahim Kirunda', city: 'jinja', business: 'Busoga Market Links Ltd' },
];

/**
 * A business name makes the application a MASTER one, with company details, three documents and a
 * copy of all the city's wards. Others get two documents and one ward: the first at even places,
 * the second at odd ones. Adding 10 to the place keeps the phone ending at two digits, from 10 for
 * the first applicant to 21 for the twelfth.
 */
export const AGENT_APPLICATIONS = (): (AgentApplication & Located)[] =>
  APPLICANTS.map(({ name, city, status = 'SUBMITTED', code, business, ...more }, place) => ({
    id: `agent-application-${place + 1}`,
    cityId: city,
    version: 1,
    status,
    workspace: business ? 'MASTER' : 'COMMERCE',
    details: {
      representativeName: name,
      contactPhone: `+2567531000${String(place + 10)}`,
      invitationCode: code,
      clarification: more.clarification,
      ...(business && {
        legalName: business,
        businessAddress: `Plot ${place + 4}, Main Street, ${CITIES[city].name}`,
        agreementVersion: '2026-1',
      }),
    },
    wards: business
      ? [...CITIES[city].wards]
      : CITIES[city].wards.slice(place % 2, (place % 2) + 1),
    documents: (business
      ? ['CERTIFICATE_OF_INCORPORATION', 'REPRESENTATIVE_ID', 'SIGNED_AGREEMENT']
      : ['NATIONAL_ID_FRONT', 'NATIONAL_ID_BACK']
    ).map((kind, index) => ({ id: `document-${index + 1}`, kind })),
    reviewNote: more.note,
  }));

/**
 * Positions in AGENT_BUSINESSES, so reordering that list would move Agents to another business.
 */
type Business = 0 | 1 | 2;

/**
 * Here of is the business an Agent belongs to, and may is one they are eligible for without
 * belonging to it.
 */
const AGENTS: { name: string; city: CityId; status?: string; of?: Business; may?: Business }[] = [
  { name: 'Annet Kobusingye', city: 'mbarara', of: 0 },
  { name: 'Robert Mwesigwa', city: 'mbarara', may: 0 },
  { name: 'Jackline Natukunda', city: 'mbarara', status: 'SUSPENDED', of: 0 },
  { name: 'Deus Karuhanga', city: 'mbarara', status: 'REVOKED' },
  { name: 'Monica Asiimwe', city: 'mbarara' },
  { name: 'Silver Tumwebaze', city: 'mbarara', of: 0 },
  { name: 'Zaina Nalubega', city: 'kampala', of: 2 },
  { name: 'Peter Wasswa', city: 'jinja', may: 1 },
];

const businessAt = (place?: Business) => {
  // Compares with undefined because 0 is a real position; a plain truth test would take the first
  // business from its Agents.
  if (place === undefined) return null;
  const { id, legal_name } = AGENT_BUSINESSES[place];
  return { id, legal_name };
};

/**
 * Made for short lists: the first ward has two PUDOs and three active Agents, the second none and
 * two. Callers pass two names at most, so the falling count stays above zero.
 */
const wardsIn = (city: CityId, names: readonly string[]): AgentAccount['wards'] =>
  names.map((name, place) => ({
    name,
    city: { name: CITIES[city].name },
    operationalPudoCount: place === 0 ? 2 : 0,
    activeAgentCount: 3 - place,
  }));

/**
 * An Agent with only may gets a null business and that eligible one; with only of, both are the
 * same; with neither, both are null.
 */
export const AGENT_MEMBERS = (): (AgentAccount & Located)[] =>
  AGENTS.map(({ name, city, status = 'ACTIVE', of, may }, place) => ({
    id: `agent-member-${place + 1}`,
    cityId: city,
    name,
    status,
    wards: wardsIn(city, CITIES[city].wards.slice(0, 1 + (place % 2))),
    business: businessAt(of),
    eligibleBusiness: businessAt(may ?? of),
  }));

/**
 * Uses the business ids as they are, so these records match the business named in AGENT_MEMBERS.
 */
export const MASTER_AGENTS = (): (AgentAccount & Located)[] =>
  AGENT_BUSINESSES.map(({ id, legal_name, city }) => ({
    id,
    cityId: city,
    name: legal_name,
    status: 'ACTIVE',
    wards: wardsIn(city, CITIES[city].wards.slice(0, 2)),
  }));
