import type { AssetListing } from '../../../api/assets/assetDesk';

/** What a business must still have shown before its property can be published. */
export const missingPapers = ({ channel, requiredPapers = [] }: AssetListing) =>
  channel === 'B2C' ? requiredPapers.filter(({ accepted }) => !accepted) : [];
