import type { Tone } from '@vemora/ui';
import type { RouteRegistration, RouteVehicle, WardRoute } from '../../api/wardRoutes/wardRoutes';
import { vehicleLabel } from '../../desk-kit/trade/vehicles';
import { codeLabels, joined, orDash } from '../../desk-kit/words';

/** Of routes and of the vehicles on them. */
export const WARD_ROUTE_STATUS_LABELS = {
  PENDING: 'Waiting for approval',
  ACTIVE: 'Active',
  PAUSED: 'Paused',
  REJECTED: 'Not approved',
  REMOVAL_PENDING: 'Removal waiting for approval',
};

export const routeStatusLabel = codeLabels(WARD_ROUTE_STATUS_LABELS, String);

const TONES: Record<string, Tone> = { ACTIVE: 'healthy', PENDING: 'neutral' };
export const routeTone = (status: string): Tone => TONES[status] ?? 'alert';

const spaced = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(' ');

/** The vehicle itself: "Van UBA 123A". */
export const vehicleName = ({ type, plate }: RouteVehicle): string =>
  spaced(vehicleLabel(type, orDash), plate);

export const registeredName = ({ type, plate }: RouteRegistration): string =>
  spaced(
    vehicleLabel(type ?? '', () => 'Vehicle'),
    plate || '(no plate recorded)',
  );

export const registrationLine = (vehicle: RouteRegistration): string =>
  joined(
    registeredName(vehicle),
    vehicle.driverName,
    vehicle.status !== 'ACTIVE' && routeStatusLabel(vehicle.status),
  );

/** What somebody has asked to change about a route, a line each. */
export function requestLines({ status, requestedStatus, requestedEdit }: WardRoute): string[] {
  const lines: string[] = [];
  if (requestedStatus && status !== 'PENDING') {
    const change = requestedStatus === 'PAUSED' ? 'pause this route' : 'resume this route';
    lines.push(`Waiting for approval: ${change}`);
  }
  if (requestedEdit) {
    const wards = requestedEdit.wards.map(({ name }) => name).join(', ');
    lines.push(`Waiting for approval: change to "${requestedEdit.name}" with wards ${wards}`);
  }
  return lines;
}
