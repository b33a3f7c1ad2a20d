import type { IconName } from '../../icons/iconNames';
import type { DeviceSession } from '../securitySettingsApi';

export const SESSION_APP_LABELS: Readonly<Record<string, string>> = {
  CUSTOMER: 'Vemora app',
  MERCHANT: 'Merchants',
  RIDER: 'Delivery Partners',
  OPERATOR: 'Operations',
  PARTNER_ORG_USER: 'PUDO Partner',
};

/** Joins what is known. */
export const joinKnown = (...parts: (string | null | undefined)[]): string =>
  parts.filter(Boolean).join(' · ');

export const deviceIcon = (platform: string | null | undefined): IconName =>
  /web|windows|mac|linux/i.test(platform ?? '') ? 'laptop' : 'smartphone';

export function deviceTitle({ current, deviceLabel, platform, app }: DeviceSession): string {
  const device = current ? 'This device' : joinKnown(deviceLabel, platform) || 'Unknown device';
  return joinKnown(
    device,
    app && Object.hasOwn(SESSION_APP_LABELS, app) ? SESSION_APP_LABELS[app] : app,
  );
}

const counted = (count: number, unit: string) => `${count} ${unit}${count === 1 ? '' : 's'} ago`;

/** Each unit is rounded from the one before it, so 36 hours are 2 days. Times are in milliseconds. */
export function relativeTime(time: number, now: number): string {
  const seconds = Math.max(0, (now - time) / 1000);
  if (seconds < 90) return 'just now';
  const minutes = Math.round(seconds / 60);
  if (minutes < 60) return counted(minutes, 'minute');
  const hours = Math.round(minutes / 60);
  return hours < 36 ? counted(hours, 'hour') : counted(Math.round(hours / 24), 'day');
}

/** @param now In milliseconds. */
export function deviceSubtitle(device: DeviceSession, now: number): string {
  const { current, deviceLabel, platform, lastActiveAt } = device;
  if (current) return joinKnown(deviceLabel || 'Vemora app', platform);
  const lastActive = Date.parse(lastActiveAt ?? '');
  return Number.isNaN(lastActive)
    ? 'Last activity unknown'
    : `Last active ${relativeTime(lastActive, now)}`;
}
