/*
 * Keeps the places that field workers map and takes them through review and later changes of
 * lifecycle. Seeded and submitted places alike get their city and ward from their coordinates, by
 * the nearest ward centre. A review or lifecycle change first finds the place in the version the
 * sender saw, then checks its rules, and only then changes the stored object and raises its
 * version. Since refusals come before the change, a refused request leaves the place as it was.
 */
import type { MappedFeature } from '../../../operations-app/api/addresses/addresses';
import type {
  LocationLifecycleChange,
  LocationReview,
  LocationSubmission,
} from '../../../operations-app/api/geography/geography';
import { timeAgo } from '../ago';
import { WARD_CENTRES } from '../data/mapPlaces';
import { MAPPED_PLACES, type MappedPlaceSeed } from '../data/mappedPlaces';
import type { PersonId } from '../data/people';
import { CITIES, type CityId, wardsOf } from '../data/places';
import { demandReason } from '../demandReason';
import { refuse } from '../refusal';
import type { Person } from './people';

type People = Readonly<Record<PersonId, Person>>;

/**
 * The length of a degree of latitude; using it for longitude too holds only near the equator.
 */
const METRES_A_DEGREE = 111_320;
/**
 * The starting point for seeds that name no ward with a known centre.
 */
const OUTSIDE = { lat: 0.5921, lng: 32.4448 };
/** How far from a ward's middle a place still belongs to it. */
const WARD_RADIUS_M = 2500;
/** Within this, an approved place may be the same one. */
export const DUPLICATE_RADIUS_M = 100;

const WARDS = (Object.keys(CITIES) as CityId[]).flatMap(wardsOf);

export interface MappedPlace extends LocationSubmission {
  cityId?: CityId;
  wardId?: string;
}

interface Point {
  latitude: number;
  longitude: number;
}

/**
 * Flat distance: 0.001 degrees of latitude make about 111 m.
 */
const metresBetween = (one: Point, other: Point): number =>
  METRES_A_DEGREE * Math.hypot(one.latitude - other.latitude, one.longitude - other.longitude);

function wardAt(point: Point) {
  const middle = ({ name }: { name: string }) => {
    // A ward without a centre is infinitely far off, so it can't pass the radius check.
    const at = WARD_CENTRES[name];
    return at ? metresBetween(point, { latitude: at.lat, longitude: at.lng }) : Infinity;
  };
  const nearest = WARDS.reduce((best, ward) => (middle(ward) < middle(best) ? ward : best));
  return middle(nearest) <= WARD_RADIUS_M ? nearest : undefined;
}

function areaOf(point: Point): Pick<MappedPlace, 'cityId' | 'wardId' | 'city' | 'ward'> {
  const ward = wardAt(point);
  // Outside the wards nothing is set, so spreading the result leaves the area fields out.
  if (!ward) return {};
  const { id, name, cityId } = ward;
  return { cityId, wardId: id, city: { name: CITIES[cityId].name }, ward: { name } };
}

const workerOf = ({ id, name }: Person) => ({ operator_id: id, name });

function placeFrom(seed: MappedPlaceSeed, index: number, people: People): MappedPlace {
  const { name, kind, ward, off, by, minutesAgo, pictures = 0, reviewed, ...known } = seed;
  const { lat, lng } = (ward && WARD_CENTRES[ward]) || OUTSIDE;
  // The offsets are metres north and east: [200, 0] moves the place about 0.0018 degrees north.
  const point = {
    latitude: lat + off[0] / METRES_A_DEGREE,
    longitude: lng + off[1] / METRES_A_DEGREE,
  };
  // Seeded reviews fall an hour after submission: a place sent 300 minutes ago was decided 240
  // minutes ago.
  const decidedAt = timeAgo(minutesAgo - 60);
  return {
    ...known,
    ...point,
    ...areaOf(point),
    field_mapping_entry_id: `place-${index + 1}`,
    version: 1,
    name,
    feature_type: kind,
    submitted_by: workerOf(people[by]),
    submitted_at: timeAgo(minutesAgo),
    captured_at: timeAgo(minutesAgo + 15),
    photos: ['/sandbox/parcels/front.svg', '/sandbox/parcels/side.svg'].slice(0, pictures),
    review_status: reviewed?.as ?? 'SUBMITTED',
    ...(reviewed && {
      reviewed_by: workerOf(people[reviewed.by]),
      reviewed_at: decidedAt,
      review_note: reviewed.note,
      lifecycle: reviewed.lifecycle,
      last_verified_at: reviewed.lifecycle && decidedAt,
      published_at: reviewed.lifecycle === 'PUBLISHED' ? decidedAt : null,
      stale_reason: reviewed.stale,
    }),
  };
}

/** The places that field workers mapped, and whether somebody else has found them right. */
export class FieldMapping {
  /** The newest first. */
  places: MappedPlace[];

  constructor(people: People) {
    this.places = MAPPED_PLACES.map((seed, index) => placeFrom(seed, index, people));
  }

  submit(person: Person, feature: MappedFeature): MappedPlace {
    const { featureType, name, latitude, longitude, notes } = feature;
    // Ids count on from the length of the list, which works because nothing here takes a place
    // out.
    const place: MappedPlace = {
      ...areaOf(feature),
      field_mapping_entry_id: `place-${this.places.length + 1}`,
      version: 1,
      name,
      feature_type: featureType,
      latitude,
      longitude,
      notes,
      submitted_by: workerOf(person),
      submitted_at: timeAgo(0),
      review_status: 'SUBMITTED',
    };
    this.places.unshift(place);
    return place;
  }

  duplicatesOf(place: MappedPlace): NonNullable<LocationSubmission['possible_duplicates']> {
    // Distances are rounded before they are compared, so 100.4 m still counts as 100.
    return this.places
      .filter((one) => one !== place && one.review_status === 'APPROVED')
      .map((one) => ({
        field_mapping_entry_id: one.field_mapping_entry_id,
        name: one.name,
        distance_m: Math.round(metresBetween(one, place)),
      }))
      .filter(({ distance_m }) => distance_m <= DUPLICATE_RADIUS_M);
  }

  review(person: Person, id: string, sent: Partial<LocationReview>) {
    const { decision = 'APPROVE', note = '', mergeIntoId } = sent;
    const place = this.#asSeen(id, sent.expectedVersion);
    // A place is decided once: approving, rejecting or merging moves it out of SUBMITTED, and
    // nothing here sets it back.
    if (place.review_status !== 'SUBMITTED') refuse(409, 'This place has been reviewed already.');
    if (place.submitted_by.operator_id === person.id) {
      refuse(403, 'Somebody else must review what you submitted.');
    }
    if (decision !== 'APPROVE') demandReason(note, 5);
    const isNear = ({ field_mapping_entry_id }: { field_mapping_entry_id: string }) =>
      field_mapping_entry_id === mergeIntoId;
    // Duplicates are worked out again now, so the target must still be approved and within the
    // radius.
    if (decision === 'MERGE' && !this.duplicatesOf(place).some(isNear)) {
      refuse(409, 'The place to merge into is not near any more.');
    }
    const at = timeAgo(0);
    const status = { APPROVE: 'APPROVED', REJECT: 'REJECTED', MERGE: 'MERGED' } as const;
    // The raised version makes a second request that still carries the old one fail in #asSeen.
    // Only an approval starts the lifecycle.
    Object.assign(place, {
      version: place.version + 1,
      review_status: status[decision],
      reviewed_by: workerOf(person),
      reviewed_at: at,
      review_note: note || null,
      ...(decision === 'APPROVE' && { lifecycle: 'VERIFIED', last_verified_at: at }),
    });
  }

  changeLifecycle(id: string, sent: Partial<LocationLifecycleChange>) {
    const { action = 'PUBLISH', reason = '' } = sent;
    const place = this.#asSeen(id, sent.expectedVersion);
    if (action === 'MARK_STALE') demandReason(reason, 5);
    const at = timeAgo(0);
    // Checking a stale place again clears the reason but leads to VERIFIED, so it takes another
    // PUBLISH to be published.
    const changes = {
      PUBLISH: { lifecycle: 'PUBLISHED', published_at: at },
      MARK_STALE: { lifecycle: 'REVERIFICATION_REQUIRED', stale_reason: reason },
      REVERIFY: { lifecycle: 'VERIFIED', last_verified_at: at, stale_reason: null },
    } as const;
    Object.assign(place, { version: place.version + 1, ...changes[action] });
  }

  #asSeen(id: string, version?: number): MappedPlace {
    const place = this.places.find((one) => one.field_mapping_entry_id === id);
    if (!place) return refuse(404, 'This place does not exist.');
    // A request without a version is refused as well, since undefined equals no number.
    return place.version === version
      ? place
      : refuse(409, 'Somebody else has changed this place. Read it again.');
  }
}
