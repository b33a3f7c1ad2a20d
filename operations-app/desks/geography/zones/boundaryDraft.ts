import { type PlacePoint, validPlacePoint } from '@vemora/ui';
import type { Boundary, BoundaryImpact } from '../../../api/geography/geography';

// A boundary while it is drawn is a text: "0.312, 32.581; 0.315, 32.590; 0.305, 32.588".

const LEAST_POINTS = 3;
const MOST_POINTS = 501;

export class InvalidBoundary extends Error {
  constructor() {
    super('Invalid boundary points');
  }
}

/** The points as they were typed. */
export const draftPieces = (text: string): string[] =>
  text
    .split(/[;\n\r]/)
    .map((piece) => piece.trim())
    .filter(Boolean);

/** A point is exactly two numbers that were typed: "0.312," isn't at longitude 0. */
function pointIn(piece: string): PlacePoint | undefined {
  const numbers = piece
    .split(/[\s,]+/)
    .filter(Boolean)
    .map(Number);
  const [latitude = Number.NaN, longitude = Number.NaN] = numbers;
  const point = { latitude, longitude };
  return numbers.length === 2 && validPlacePoint(point) ? point : undefined;
}

/** What can be drawn of a draft; points that can't be read are left out. */
export const pointsToDraw = (text: string): PlacePoint[] =>
  draftPieces(text).flatMap((piece) => pointIn(piece) ?? []);

/** The boundary to send. One bad point makes all of it invalid. */
export function parseBoundaryDraft(text: string): Boundary {
  const points = pointsToDraw(text);
  const { length } = draftPieces(text);
  if (points.length !== length || length < LEAST_POINTS || length > MOST_POINTS) {
    throw new InvalidBoundary();
  }
  return points.map(({ latitude, longitude }) => [latitude, longitude]);
}

/** Without an exponent, which numbers near 0 are otherwise written with: the equator is not far. */
function plainDecimal(value: number): string {
  const [digits = '', exponent] = String(value).split('e-');
  if (!exponent) return digits;
  const places = (digits.split('.')[1]?.length ?? 0) + Number(exponent);
  return value.toFixed(Math.min(100, places));
}

const written = (latitude: number, longitude: number): string =>
  `${plainDecimal(latitude)}, ${plainDecimal(longitude)}`;

export const draftOf = (boundary: Boundary | null | undefined): string =>
  (boundary ?? []).map((point) => written(...point)).join('; ');

export const withPoint = (text: string, { latitude, longitude }: PlacePoint): string =>
  [text.trim(), written(latitude, longitude)].filter(Boolean).join('; ');

export const withoutLastPoint = (text: string): string => draftPieces(text).slice(0, -1).join('; ');

/** What a boundary would take in, with the draft that was asked about. */
export interface BoundaryPreview {
  wardId: string;
  /** The stored boundary's version when the drawing began. */
  version: number;
  draft: string;
  impact: BoundaryImpact;
}

export const sameBoundaryPreview = (
  preview: BoundaryPreview | undefined,
  wardId: string,
  version: number,
  draft: string,
): preview is BoundaryPreview =>
  preview?.wardId === wardId && preview.version === version && preview.draft === draft;
