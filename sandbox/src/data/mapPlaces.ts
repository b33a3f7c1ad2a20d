/*
 * Fixed coordinates for wards and collection points, in decimal degrees, where a negative latitude
 * lies south of the equator. Wards are looked up by name, so the spelling must match the ward
 * fields of the merchants, customers and mapped places; a name that is absent gives undefined at
 * run time, although the type promises a position.
 */
import type { MapPosition } from '../../../operations-app/api/liveMap/liveMap';
import type { CollectionPointId } from './collectionPoints';

/** The middle of each ward, by its name: roughly where its customers are. */
export const WARD_CENTRES: Record<string, MapPosition> = {
  Nakasero: { lat: 0.3205, lng: 32.5788 },
  Kololo: { lat: 0.3325, lng: 32.5899 },
  Ntinda: { lat: 0.3522, lng: 32.6196 },
  Kisenyi: { lat: 0.3071, lng: 32.5741 },
  Bugolobi: { lat: 0.3186, lng: 32.6253 },
  Makindye: { lat: 0.2797, lng: 32.5868 },
  Rubaga: { lat: 0.302, lng: 32.5529 },
  Kawempe: { lat: 0.3792, lng: 32.5574 },
  Kitoro: { lat: 0.0535, lng: 32.4655 },
  Katabi: { lat: 0.0832, lng: 32.4811 },
  Walukuba: { lat: 0.4352, lng: 33.2251 },
  Mpumudde: { lat: 0.4561, lng: 33.2018 },
  Kakoba: { lat: -0.6052, lng: 30.6748 },
  Nyamitanga: { lat: -0.6271, lng: 30.6489 },
  Laroo: { lat: 2.7772, lng: 32.3104 },
  Pece: { lat: 2.7683, lng: 32.3021 },
  Namakwekwe: { lat: 1.0731, lng: 34.1812 },
  Nkoma: { lat: 1.0829, lng: 34.1688 },
};

/**
 * Keyed by the union of ids, so the compiler demands a position for each collection point and
 * refuses an unknown one.
 */
export const COLLECTION_POINT_PLACES: Record<CollectionPointId, MapPosition> = {
  'pudo-101': { lat: 0.3579, lng: 32.6098 },
  'pudo-102': { lat: 0.3347, lng: 32.5967 },
  'pudo-103': { lat: 0.3062, lng: 32.5692 },
  'pudo-104': { lat: 0.3189, lng: 32.5801 },
  'pudo-105': { lat: 0.3304, lng: 32.5736 },
  'pudo-110': { lat: 0.3131, lng: 32.5742 },
  'pudo-201': { lat: 0.4371, lng: 33.2212 },
  'pudo-210': { lat: 0.4262, lng: 33.2049 },
  'pudo-310': { lat: 2.7741, lng: 32.2988 },
  'pudo-401': { lat: -0.6081, lng: 30.6657 },
  'pudo-410': { lat: -0.6132, lng: 30.6571 },
  'pudo-501': { lat: 0.0549, lng: 32.4688 },
};
