import { type IconName, makeProfilePictureApi, ProfilePictureCard } from '@vemora/ui';
import type { ComponentType } from 'react';
import { apiFetch } from '../../core/client';
import { Access } from './Access';
import { AdBilling } from './billing/AdBilling';
import { Checklist } from './Checklist';
import { Exports } from './Exports';
import { EventDeliveryPanel } from './eventDelivery/EventDeliveryPanel';
import { WorkAlertSettings } from './WorkAlertSettings';

const profilePictureApi = makeProfilePictureApi(apiFetch, '/operations');

const ProfilePicture = () => <ProfilePictureCard api={profilePictureApi} name="" kind="person" />;

interface SettingsTab {
  /** What an address calls it. */
  key: string;
  label: string;
  icon: IconName;
  Content: ComponentType;
}

export const SETTINGS_TABS: readonly SettingsTab[] = [
  { key: 'profile', label: 'Profile picture', icon: 'camera', Content: ProfilePicture },
  { key: 'alerts', label: 'Work alerts', icon: 'bell', Content: WorkAlertSettings },
  { key: 'checklist', label: 'Launch checklist', icon: 'check-circle', Content: Checklist },
  { key: 'access', label: 'Access & security', icon: 'shield', Content: Access },
  { key: 'billing', label: 'Ad billing', icon: 'megaphone', Content: AdBilling },
  { key: 'exports', label: 'Exports & audit', icon: 'download', Content: Exports },
  { key: 'events', label: 'Event delivery', icon: 'activity', Content: EventDeliveryPanel },
];
