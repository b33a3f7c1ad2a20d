/*
 * Holds the geography that staff manage: countries, cities, wards with their boundaries, and the
 * restrictions on deliveries. The lists are built from the sample data when Places is created, and
 * its methods then change them in place. Additions go through one check for duplicate names, and
 * changes of state go through activate, which demands the current version. Whatever breaks a rule
 * ends in refuse with an HTTP status.
 */
import type {
  ActivationStatus,
  Boundary,
  CityRow,
  CountryRow,
  GeoRestriction,
} from '../../../operations-app/api/geography/geography';
import { timeAgo } from '../ago';
import { WARD_CENTRES } from '../data/mapPlaces';
import {
  CITIES,
  type CityId,
  COUNTRY,
  NOT_DRAWN,
  NOT_OPEN,
  OTHER_COUNTRIES,
  PLANNED_CITY,
  wardsOf,
} from '../data/places';
import { refuse } from '../refusal';

export interface PlacedWard {
  id: string;
  name: string;
  cityId: string;
  boundary: Boundary | null;
  boundaryVersion: number;
  drawnAt: string | null;
}

const CORNERS = 7;
const REACH = 0.011;

/** An area around a place, in degrees to four places. */
function areaAround(name: string): Boundary | null {
  const middle = WARD_CENTRES[name];
  if (!middle) return null;
  // Walks once round the centre in seven equal turns and gives pairs of latitude and longitude.
  // The first corner is not repeated at the end.
  return Array.from({ length: CORNERS }, (_, corner) => {
    const turn = (corner / CORNERS) * 2 * Math.PI;
    // Corners alternate between 0.00935 and 0.011 degrees, which makes the outline uneven instead
    // of a regular polygon.
    const reach = REACH * (corner % 2 ? 1 : 0.85);
    const degrees = (value: number) => Number(value.toFixed(4));
    return [
      degrees(middle.lat + reach * Math.sin(turn)),
      degrees(middle.lng + reach * Math.cos(turn)),
    ];
  });
}

/**
 * A ward without a boundary has version 0 and no drawing date; the three values belong together,
 * and addWard keeps to the same rule.
 */
function wardFrom({ id, name, cityId }: ReturnType<typeof wardsOf>[number]): PlacedWard {
  const boundary = NOT_DRAWN.includes(name) ? null : areaAround(name);
  return {
    id,
    name,
    cityId,
    boundary,
    boundaryVersion: boundary ? 1 : 0,
    drawnAt: boundary && timeAgo(60 * 24 * 40),
  };
}

/**
 * Each run of other characters becomes one hyphen: "Old Town (East)" gives "old-town-east-".
 */
const idFrom = (name: string) => name.toLowerCase().replaceAll(/[^a-z0-9]+/g, '-');

/** Which state may follow another. */
const NEXT: Record<string, readonly ActivationStatus[]> = {
  CONFIGURED: ['READY_FOR_ACTIVATION'],
  READY_FOR_ACTIVATION: ['ACTIVE'],
  ACTIVE: ['SUSPENDED'],
  SUSPENDED: ['ACTIVE', 'DEACTIVATED'],
};

/** The countries, cities and wards as the staff have set them up, with what keeps deliveries out. */
export class Places {
  /**
   * The rows are spread into new objects, so activate changes these copies and leaves the imported
   * sample data as it was.
   */
  countries: CountryRow[] = [
    {
      country_id: COUNTRY.id,
      name: COUNTRY.name,
      currency: 'UGX',
      timezone: 'Africa/Kampala',
      activation_status: 'ACTIVE' as const,
    },
    ...OTHER_COUNTRIES,
  ].map((country) => ({ ...country, version: 1 }));

  cities: CityRow[] = [
    ...(Object.keys(CITIES) as CityId[]).map((id) => ({
      city_id: id,
      name: CITIES[id].name,
      activation_status: NOT_OPEN.includes(id) ? ('CONFIGURED' as const) : ('ACTIVE' as const),
    })),
    PLANNED_CITY,
  ].map((city) => ({ ...city, country_id: COUNTRY.id, version: 1 }));

  wards: PlacedWard[] = (Object.keys(CITIES) as CityId[]).flatMap(wardsOf).map(wardFrom);

  restrictions: (GeoRestriction & { cityId: string })[] = [];

  /** Who has confirmed which launch check, by city and check. */
  reviews = new Map<string, { at: string; by: string }>();

  city(id: string): CityRow {
    return (
      this.cities.find(({ city_id }) => city_id === id) ?? refuse(404, 'This city does not exist.')
    );
  }

  ward(id: string): PlacedWard {
    return this.wards.find((ward) => ward.id === id) ?? refuse(404, 'This ward does not exist.');
  }

  wardsIn(cityId: string): PlacedWard[] {
    return this.wards.filter((ward) => ward.cityId === cityId);
  }

  addCountry(country: Omit<CountryRow, 'country_id' | 'activation_status' | 'version'>) {
    const id = this.#newId(this.countries, country.name);
    this.countries.push({
      ...country,
      country_id: id,
      activation_status: 'CONFIGURED',
      version: 1,
    });
  }

  addCity(countryId: string, name: string) {
    const id = this.#newId(this.cities, name);
    this.cities.push({
      city_id: id,
      country_id: countryId,
      name,
      activation_status: 'CONFIGURED',
      version: 1,
    });
  }

  addWard(cityId: string, name: string) {
    // Names need to be unique only within the city. The city's id in front keeps wards of the same
    // name in two cities apart.
    const id = `${cityId}-${this.#newId(this.wardsIn(cityId), name)}`;
    this.wards.push({ id, name, cityId, boundary: null, boundaryVersion: 0, drawnAt: null });
  }

  /** Opens or closes a country or a city. */
  activate(place: CountryRow | CityRow, next: ActivationStatus | undefined, version?: number) {
    // A missing version never matches, so it is refused like an outdated one.
    if (place.version !== version) refuse(409, `${place.name} has changed. Read it again.`);
    // A state without an entry in NEXT, such as DEACTIVATED, is final. A new city needs two calls
    // to open, by way of READY_FOR_ACTIVATION, and its version goes from 1 to 3.
    if (!next || !NEXT[place.activation_status]?.includes(next)) {
      return refuse(409, `${place.name} cannot be moved to that state.`);
    }
    Object.assign(place, { activation_status: next, version: place.version + 1 });
  }

  /** Those that haven't ended. */
  restrictionsIn(cityId: string, wardId?: string) {
    // Without a ward this finds only restrictions on the city as a whole, not those of its wards.
    // The stored null has to become undefined for that comparison.
    return this.restrictions.filter(
      (one) =>
        one.cityId === cityId &&
        (one.ward_id ?? undefined) === wardId &&
        Date.parse(one.ends_at) > Date.now(),
    );
  }

  restrict(cityId: string, wardId: string | undefined, reason: string, endsAt: string) {
    // Ended restrictions stay in the list, and the numbering depends on it: removing one would let
    // a later id repeat.
    this.restrictions.push({
      restriction_id: `restriction-${this.restrictions.length + 1}`,
      cityId,
      ward_id: wardId ?? null,
      starts_at: timeAgo(0),
      ends_at: endsAt,
      reason,
      version: 1,
    });
  }

  #newId(others: readonly { name: string }[], name: string): string {
    const id = idFrom(name) || refuse(400, 'Give a name.');
    // Compares the ids made from the names, not the stored ids, since those of wards carry a
    // prefix. "Old Town" and "old-town" therefore count as the same name.
    return others.some((one) => idFrom(one.name) === id)
      ? refuse(409, `${name} exists already.`)
      : id;
  }
}
