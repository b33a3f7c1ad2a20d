import { Badge } from '../components/Badge';
import { ThemedText } from '../components/Text';
import { formatUgx } from '../format/format';
import { Row } from '../layout/Arrange';

/** What a campaign does to a listing's price, as the service worked it out. */
export interface CampaignLabel {
  name: string;
  /** The price before the campaign. */
  reference_price?: string | number | null;
  savings?: string | number | null;
  discount_percent?: number | null;
}

export interface CampaignProps {
  label: CampaignLabel;
  testID?: string;
}

const isGiven = (amount: string | number | null | undefined) => (amount ?? '') !== '';

/** The price before the campaign, struck through, and what is saved. */
export function CampaignSavings({
  label: { reference_price: before, savings, discount_percent: percent },
  testID,
}: CampaignProps) {
  if (!isGiven(before)) return null;
  const price = formatUgx(before);
  const parts = [
    isGiven(savings) && `Save ${formatUgx(savings)}`,
    typeof percent === 'number' && percent > 0 && `${percent}% off`,
  ].filter(Boolean);
  return (
    // Two texts: a phone's screen reader knows no label of a text inside another.
    <Row wrap gap={0} testID={testID}>
      <ThemedText
        variant="bodySmall"
        tone="muted"
        accessibilityLabel={`Was ${price}`}
        style={{ textDecorationLine: 'line-through' }}
      >
        {price}
      </ThemedText>
      {parts.length > 0 && (
        <ThemedText variant="bodySmall" tone="muted">
          {` · ${parts.join(' · ')}`}
        </ThemedText>
      )}
    </Row>
  );
}

export const CampaignBadge = ({ label, testID }: CampaignProps) => (
  <Badge testID={testID}>{`Campaign: ${label.name}`}</Badge>
);
