import type { AdContentRevision } from '../../../api/advertising/advertising';
import { LinesCard } from '../LinesCard';
import { revisionLines } from './revisionWords';

/** What an advertiser wants to show, as staff decide on it. */
export const ContentRevisionReview = ({ of: revision }: { of: AdContentRevision }) => (
  <LinesCard
    title={`Revision ${revision.contentRevision ?? ''}`.trim()}
    lines={revisionLines(revision)}
  />
);
