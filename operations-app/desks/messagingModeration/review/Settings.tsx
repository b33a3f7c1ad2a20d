import { ReviewScore } from './ReviewScore';
import { TrustReviewers } from './TrustReviewers';

/** In which order cases are reviewed, and by whom. */
export const Settings = () => (
  <>
    <ReviewScore />
    <TrustReviewers />
  </>
);
