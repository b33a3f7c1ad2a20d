import type { Link } from '@vemora/ui';

/** What the Recruitment screen gives to a tab with a list and its records. */
export interface RecordTabProps {
  openId?: string;
  /** Opens a record, or without one the list. */
  onOpen: (id?: string) => void;
  /** The same as a link. */
  linkTo: (id: string) => Link;
}

/** What it gives to a tab whose rows lead to applications. */
export type ApplicationLinks = Pick<RecordTabProps, 'onOpen' | 'linkTo'>;
