import { Button, Row, ThemedText } from '@vemora/ui';

export interface PageButtonsProps {
  /** Absent where there is no page before this one. */
  onPrevious?: () => void;
  /** Absent on the last page. */
  onNext?: () => void;
  /** While a page is read. */
  disabled?: boolean;
  /** Between the buttons: where one is. */
  children?: string;
  words?: { previous: string; next: string };
  nextVariant?: 'primary' | 'secondary';
}

/** The way back and forth in a list, whatever its pages are counted by. */
export const PageButtons = ({
  onPrevious,
  onNext,
  disabled = false,
  children: where,
  words = { previous: 'Previous', next: 'Next' },
  nextVariant = 'secondary',
}: PageButtonsProps) => (
  <Row wrap gap={2}>
    <Button
      repeats
      variant="secondary"
      size="sm"
      disabled={disabled || !onPrevious}
      onPress={onPrevious}
    >
      {words.previous}
    </Button>
    {where && (
      <ThemedText variant="bodySmall" tone="muted">
        {where}
      </ThemedText>
    )}
    <Button repeats variant={nextVariant} size="sm" disabled={disabled || !onNext} onPress={onNext}>
      {words.next}
    </Button>
  </Row>
);
