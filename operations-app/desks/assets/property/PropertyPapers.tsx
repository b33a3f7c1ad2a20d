import { codeWords } from '../assetWords';
import { CheckButtons } from '../papers/CheckButtons';
import { type PaperProps, PaperQueue, PaperReview } from '../papers/PaperQueue';
import type { QueueProps } from '../queue/useAssetDesk';

const DIMENSIONS = ['IDENTITY', 'SELLER_AUTHORITY', 'ASSET_DOCUMENTS', 'OFFICIAL_SEARCH'];

export const PropertyPapers = (props: QueueProps) => (
  <PaperQueue
    {...props}
    title="Documents to review"
    openLabel="Check paper"
    Decisions={PropertyPaper}
  />
);

const PropertyPaper = (props: PaperProps) => (
  <>
    <PaperReview {...props} labels={{ accept: 'Accept', reject: 'Reject' }} />
    <CheckButtons
      desk={props.desk}
      paper={props.paper}
      dimensions={DIMENSIONS}
      label={(dimension) => `Pass ${codeWords(dimension)}`}
      // A check may rest on what was seen elsewhere, so the paper need not have been opened here.
      disabled={!props.desk.ready}
    />
  </>
);
