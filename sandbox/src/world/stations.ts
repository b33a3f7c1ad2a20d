import { minutesAgo } from '../ago';
import { COLLECTION_POINTS, type CollectionPointId } from '../data/collectionPoints';
import type { CityId } from '../data/places';
import { OVERDUE_AFTER, STATION_LEGS } from '../data/stations';
import { refuse } from '../refusal';

export interface PointRecord {
  id: CollectionPointId;
  operator: string;
  city: CityId;
  /** Customers collect at a station; at a transfer point parcels only change vehicles. */
  type: 'PUDO_STATION' | 'PUDO';
  freeSlots: number;
  status: string;
}

/** The way of a parcel to its station. */
export interface StationLeg {
  id: string;
  groupId: string;
  stationId: CollectionPointId;
  where: 'AT_MERCHANT' | 'WITH_DELIVERY_PARTNER' | 'AT_STATION';
  pickedUpAt?: number;
}

/** The collection points, and the parcels that customers will collect there. */
export class Stations {
  points: PointRecord[] = Object.entries(COLLECTION_POINTS).map(([id, point]) => ({
    status: 'ACTIVE',
    ...point,
    id: id as CollectionPointId,
  }));
  legs: StationLeg[] = STATION_LEGS.map(({ minutesAgo: minutes, ...leg }) => ({
    ...leg,
    pickedUpAt: minutes === undefined ? undefined : minutesAgo(minutes),
  }));
  /** By city; null for no alert. */
  overdueAfter: Partial<Record<CityId, number | null>> = { ...OVERDUE_AFTER };

  /** Those where customers collect. */
  collecting(): PointRecord[] {
    return this.points.filter(({ type }) => type === 'PUDO_STATION');
  }

  /** The parcels that a point holds, and how many it has room for in all. */
  fillOf({ id, freeSlots }: PointRecord) {
    const bound = this.legs.filter(({ stationId }) => stationId === id);
    const current = bound.filter(({ where }) => where === 'AT_STATION').length;
    return { current, capacity: bound.length + freeSlots };
  }

  find(id: string): PointRecord {
    const found = this.collecting().find((point) => point.id === id);
    return found ?? refuse(404, 'This PUDO station does not exist.');
  }

  /** Sends a parcel that is on the road to a station, in place of the one it was bound for. */
  bring(groupId: string, stationId: string) {
    const leg = this.legs.find((one) => one.groupId === groupId);
    if (leg) {
      this.redirect(leg, stationId);
      return;
    }
    const station = this.find(stationId);
    station.freeSlots -= 1;
    this.legs.push({
      id: `leg-${this.legs.length + 1}`,
      groupId,
      stationId: station.id,
      where: 'WITH_DELIVERY_PARTNER',
      pickedUpAt: Date.now(),
    });
  }

  redirect(leg: StationLeg, stationId: string) {
    this.find(leg.stationId).freeSlots += 1;
    const station = this.find(stationId);
    station.freeSlots -= 1;
    leg.stationId = station.id;
  }
}
