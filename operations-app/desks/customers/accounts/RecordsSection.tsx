import { Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';

interface Props<Page> {
  of: { customerId?: string; known: boolean; records: Read<Page> };
  /** The heading while no customer is chosen. */
  title: string;
  /** Above the records. */
  filter?: ReactNode;
  children: (page: Page) => ReactNode;
}

/** The records of whom the search has found, or of all customers. */
export const RecordsSection = <Page,>({
  of: { customerId, known, records },
  title,
  filter,
  children,
}: Props<Page>) => (
  <Section title={customerId ? 'This customer’s records' : title}>
    {filter}
    {known && (
      <DeskRead of={records} compact skeletonRows={3}>
        {children}
      </DeskRead>
    )}
  </Section>
);
