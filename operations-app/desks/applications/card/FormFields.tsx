import { Button, Row, Stack, ThemedText } from '@vemora/ui';
import type { ApplicationReview } from './useApplicationReview';
import { VerifiedMark } from './VerifiedMark';

interface Props {
  of: ApplicationReview;
  shown: boolean;
  /** Hides and shows them; absent where they always show. */
  onToggle?: () => void;
}

const written = (value: unknown) =>
  typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? '—');

/** What the applicant filled in, as it was stored. */
export const FormFields = ({ of: review, shown, onToggle }: Props) => (
  <>
    {onToggle && (
      <Button variant="secondary" size="sm" onPress={onToggle} style={{ alignSelf: 'flex-start' }}>
        {shown ? 'Hide full application fields' : 'See full application fields'}
      </Button>
    )}
    {shown && (
      <Stack gap={1}>
        {Object.entries(review.data).map(([key, value]) => (
          <Row key={key} wrap gap={2}>
            <ThemedText variant="bodySmall" selectable style={{ flexShrink: 1, minWidth: 0 }}>
              {`${key}: ${written(value)}`}
            </ThemedText>
            {typeof value === 'string' && value !== '' && (
              <VerifiedMark of={review} itemType="FIELD" itemKey={key} />
            )}
          </Row>
        ))}
      </Stack>
    )}
  </>
);
