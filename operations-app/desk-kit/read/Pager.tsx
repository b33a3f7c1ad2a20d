import { Button, Row, ThemedText } from '@vemora/ui';
import { useEffect } from 'react';
import type { Paging } from './useQueue';

interface Props {
  of: Paging;
  /** Records on all pages, and on one; both as the service answered. */
  total: number;
  pageSize: number;
  /** What is counted after the page: "… · 45 orders". Without it the page stands alone. */
  counted?: string;
  disabled?: boolean;
  /** Goes to the last page when records left the queue and this page is no more. */
  stepsBack?: boolean;
  /** What else follows when a worker turns the page, such as closing the open record. */
  onTurn?: () => void;
}

const pageCount = (total: number, pageSize: number): number =>
  pageSize > 0 ? Math.max(1, Math.ceil(total / pageSize)) : 1;

export function Pager({
  of: { page, goTo },
  total,
  pageSize,
  counted,
  disabled = false,
  stepsBack = true,
  onTurn,
}: Props) {
  const pages = pageCount(total, pageSize);
  const gone = stepsBack && page > pages;
  useEffect(() => {
    if (gone) goTo(pages);
  });
  const turnTo = (next: number) => {
    onTurn?.();
    goTo(next);
  };

  return (
    <Row wrap gap={2}>
      <Button
        variant="secondary"
        size="sm"
        disabled={disabled || page <= 1}
        onPress={() => turnTo(page - 1)}
      >
        Previous
      </Button>
      <ThemedText variant="bodySmall" tone="muted">
        {`Page ${page} of ${pages}${counted ? ` · ${total} ${counted}` : ''}`}
      </ThemedText>
      <Button
        variant="secondary"
        size="sm"
        disabled={disabled || page >= pages}
        onPress={() => turnTo(page + 1)}
      >
        Next
      </Button>
    </Row>
  );
}
