import { Row, ThemedText } from '@vemora/ui';
import { PageButtons } from '../../../desk-kit/read/PageButtons';
import { pageState } from '../../../desk-kit/read/pageState';

interface Props {
  total: number;
  offset: number;
  pageSize?: number;
  disabled: boolean;
  goTo: (offset: number) => void;
}

/** The way through a list that the service cuts by offset. */
export function OffsetPager({ total, offset, pageSize, disabled, goTo }: Props) {
  const { label, previous, next, hasPrevious, hasNext } = pageState(total, offset, pageSize);
  return (
    <Row wrap gap={2}>
      <ThemedText variant="bodySmall" tone="muted">
        {label}
      </ThemedText>
      <PageButtons
        disabled={disabled}
        onPrevious={hasPrevious ? () => goTo(previous) : undefined}
        onNext={hasNext ? () => goTo(next) : undefined}
        words={{ previous: 'Previous page', next: 'Next page' }}
      />
    </Row>
  );
}
