import type { CareersLink } from '../../../api/recruitment/recruitmentRecords';
import { SharePanel } from './SharePanel';

/** The public page with every position that is open now. */
export const ShareCareersPage = ({ url, post }: CareersLink) => (
  <SharePanel
    heading="Share Careers page"
    title="Vemora Careers"
    url={url}
    post={post}
    message="This link opens the public Careers page with every position that is open now."
  />
);
