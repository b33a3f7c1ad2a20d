import type { IconName } from '../icons/iconNames';

/** One destination of a navigation list or bar. */
export interface NavItem {
  /** Tells the item from the others of its list. */
  key: string;
  label: string;
  icon: IconName;
  /** Whether this is where the user is now. */
  active: boolean;
  /** What waits there; 0 shows nothing. */
  count?: number;
  /** Where it leads, for browsers; comes with `onPress` from a link of the navigation. */
  href?: string;
  onPress: () => void;
  testID?: string;
}

/** Tabs also make their list a tab list for screen readers. */
export type NavItemRole = 'link' | 'tab';
