import type { PanelProps } from '../protectionPlace';
import { HideVideo } from './HideVideo';
import { Takedowns } from './Takedowns';

/** Where a reviewer hides the videos of listings, and shows them again. */
export const Videos = ({ place }: PanelProps) => (
  <>
    <HideVideo place={place} />
    <Takedowns place={place} />
  </>
);
