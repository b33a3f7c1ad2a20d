import { Button, Row, SearchField } from '@vemora/ui';
import type { Place } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { Pager } from '../../desk-kit/read/Pager';
import { useLast } from '../../desk-kit/read/useLast';
import { useOwnPlace, useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { stationPage } from './queries';

interface Search {
  page?: string;
  q?: string;
}

interface Props {
  label: string;
  activeOnly?: boolean;
  /** The id of a station that is left out. */
  exclude?: string;
  onPick: (id: string, name: string) => void;
  /** Where the search and its page stand; otherwise nobody else needs to know of them. */
  place?: Place<Search>;
}

/** Finds a station by its name. */
export function StationPicker({ label, activeOnly = false, exclude, onPick, place }: Props) {
  const own = useOwnPlace<Search>({});
  const queue = useQueue(place ?? own);
  const { search, page } = queue;
  const read = useRead(stationPage(queue.params.q, page, activeOnly));
  // The pager keeps its place while the next page is read, and leads back from one that can't be.
  const { total, page_size: pageSize = 1 } = useLast(read.data) ?? {};
  return (
    <>
      <SearchField
        label={label}
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
      />
      <DeskRead
        of={read}
        compact
        errorTitle="Couldn't load the collection points"
        isEmpty={({ rows }) => rows.length === 0}
        empty={{ icon: 'warehouse', title: 'No PUDO matches.' }}
      >
        {({ rows }) => (
          <Row wrap gap={2}>
            {rows
              .filter(({ id }) => id !== exclude)
              .map(({ id, name, city }) => (
                <Button key={id} variant="secondary" size="sm" onPress={() => onPick(id, name)}>
                  {`${name} · ${city?.name ?? ''}`}
                </Button>
              ))}
          </Row>
        )}
      </DeskRead>
      {(page > 1 || (total !== undefined && total > pageSize && !read.isError)) && (
        <Pager
          of={queue}
          total={total}
          pageSize={pageSize}
          disabled={read.isPending}
          short
          stepsBack
        />
      )}
    </>
  );
}
