import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';

/** What shows who carries a parcel, or who was taken off one: read again after every release. */
export const showsReleases = ['rider-releases', ...OPERATIONAL_VIEW_KEYS] as const;
