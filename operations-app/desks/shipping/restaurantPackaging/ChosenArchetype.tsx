import { Badge, Button, Row, Stack, ThemedText } from '@vemora/ui';
import type {
  PackagingEstimate,
  PackagingProfile,
} from '../../../api/shipping/restaurantPackaging';
import { capacityPreview, packagingSource, packedWords } from './packagingRules';

interface Props {
  of: PackagingProfile;
  disabled: boolean;
  /** @param start What the draft begins with. */
  onEdit: (start: PackagingEstimate) => void;
}

const estimateWords = (estimate: PackagingEstimate) =>
  `${packedWords(estimate)} | ${estimate.uncertaintyPct}% uncertainty`;

/** One kind of packed order: what is in force for it, and the ways to change that. */
export function ChosenArchetype({
  of: { source, row, effective, defaults },
  disabled,
  onEdit,
}: Props) {
  const { label, tone } = packagingSource(source);
  return (
    <Stack gap={2}>
      <Badge tone={tone}>{label}</Badge>
      <ThemedText variant="bodySmall">{`In force: ${estimateWords(effective)}`}</ThemedText>
      <ThemedText variant="bodySmall">{`Built-in: ${estimateWords(defaults)}`}</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {`Capacity planning for this baseline serving: ${packedWords(capacityPreview(effective))}. Actual bag and vehicle fit checks still apply.`}
      </ThemedText>
      {row && <ThemedText variant="bodySmall">{`Approved reason: ${row.reason}`}</ThemedText>}
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" disabled={disabled} onPress={() => onEdit(effective)}>
          Edit current estimate
        </Button>
        <Button variant="secondary" size="sm" disabled={disabled} onPress={() => onEdit(defaults)}>
          Use built-in values in draft
        </Button>
      </Row>
    </Stack>
  );
}
