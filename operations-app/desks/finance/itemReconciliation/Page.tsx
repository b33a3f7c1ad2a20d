import { Stack, ThemedText } from '@vemora/ui';
import { Fragment, type ReactNode, useState } from 'react';
import { PageButtons } from '../../../desk-kit/read/PageButtons';

interface Props<Item> {
  title?: string;
  of: readonly Item[];
  children: (item: Item) => ReactNode;
}

const ROWS = 12;

/** A list of the report, twelve rows at a time: a long order has hundreds. */
export function Page<Item>({ title, of: items, children }: Props<Item>) {
  const [asked, setStart] = useState(0);
  const count = items.length;
  const start = Math.max(0, Math.min(asked, Math.floor((count - 1) / ROWS) * ROWS));
  const end = Math.min(count, start + ROWS);
  const shown = items.slice(start, end).map((item, place) => ({ item, key: start + place }));
  return (
    <Stack gap={2}>
      {title && <ThemedText variant="subheading">{title}</ThemedText>}
      {shown.map(({ item, key }) => (
        <Fragment key={key}>{children(item)}</Fragment>
      ))}
      {count === 0 && (
        <ThemedText variant="bodySmall" tone="muted">
          None recorded.
        </ThemedText>
      )}
      {count > ROWS && (
        <PageButtons
          onPrevious={start > 0 ? () => setStart(start - ROWS) : undefined}
          onNext={end < count ? () => setStart(start + ROWS) : undefined}
        >
          {`${start + 1}–${end} of ${count}`}
        </PageButtons>
      )}
    </Stack>
  );
}
