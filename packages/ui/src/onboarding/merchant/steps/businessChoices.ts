import { type Activity, activityLabel } from '../draft/activities';
import type { Described } from './ToggleButton';

const property = (name: string, width: number, height: number) => ({ name, width, height });

export const ACTIVITY_CHOICES: Record<Activity, Described> = {
  RETAIL: {
    title: 'Sell to customers',
    description: 'Sell products to people, including medicines and health products',
    icon: 'store',
  },
  WHOLESALE: {
    title: activityLabel.WHOLESALE,
    description: 'Sell stock in bulk to other businesses',
    icon: 'boxes',
  },
  RESTAURANT: {
    title: activityLabel.RESTAURANT,
    description: 'Sell food and drinks',
    icon: 'restaurant',
  },
  MOTORS: { title: activityLabel.MOTORS, description: 'Sell vehicles', icon: 'category-auto' },
  PROPERTY: {
    title: activityLabel.PROPERTY,
    description: 'Sell land, houses or buildings',
    icon: 'home',
    visual: property('HOME_LIST', 68, 56),
  },
  FARM: {
    title: activityLabel.FARM,
    description: 'Sell crops, animals or farm supplies',
    icon: 'category-agro',
  },
  HEALTH: {
    title: activityLabel.HEALTH,
    description: 'Sell medicines, medical equipment and health products',
    icon: 'category-health',
  },
  BUILD: {
    title: activityLabel.BUILD,
    description: 'Sell building materials, tools and construction supplies',
    icon: 'category-tools',
  },
};

export const MOTORS_ROLES = {
  DEALER: { description: 'Sell vehicles your business owns.', icon: 'category-auto' },
  BROKER: { description: 'Sell vehicles for other owners.', icon: 'handshake' },
} as const;

export const PROPERTY_ROLES = {
  AGENT: {
    description: 'Sell land or houses for other people.',
    icon: 'handshake',
    visual: property('ROLE_AGENT', 76, 64),
  },
  DEVELOPER: {
    description: 'Sell land or buildings from your own projects.',
    icon: 'building',
    visual: property('ROLE_DEVELOPER', 76, 64),
  },
} as const;
