import { type QueryKey, type UseQueryOptions, useQuery } from '@tanstack/react-query';
import { Card, Section } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Data } from '../../../desk-kit/record/Data';

interface Props<Key extends QueryKey> {
  title?: string;
  /** What `queryOptions` gives. */
  read: UseQueryOptions<unknown, Error, unknown, Key>;
}

/** A card with an answer as the service wrote it. */
export function RawRead<Key extends QueryKey>({ title, read }: Props<Key>) {
  const answer = useQuery(read);
  return (
    <Card>
      <Section title={title}>
        <DeskRead of={answer} compact>
          {(value) => <Data value={value} />}
        </DeskRead>
      </Section>
    </Card>
  );
}
