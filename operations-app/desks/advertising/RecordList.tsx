import { ListGroup } from '@vemora/ui';
import type { ComponentProps, ReactNode } from 'react';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { Outcome } from '../../desk-kit/write/Outcome';
import type { RecordWrite } from './useRecordWrite';

interface Props<Entry> {
  of: ComponentProps<typeof DeskRead<readonly Entry[]>>['of'];
  errorTitle: string;
  /** What is said where there are no records. */
  none: string;
  idOf: (entry: Entry) => string;
  write?: RecordWrite;
  children: (entry: Entry) => ReactNode;
}

/**
 * The records of a read. What a write came to stands with its record, since the end of the list may be far
 * out of sight, and below the list once the record has left it.
 */
export function RecordList<Entry>({
  of: read,
  errorTitle,
  none,
  idOf,
  write = {},
  children,
}: Props<Entry>) {
  const listed = read.data?.some((entry) => idOf(entry) === write.about);
  return (
    <>
      <DeskRead of={read} compact errorTitle={errorTitle} empty={{ title: none }}>
        {(entries) => (
          <ListGroup>
            {entries.map((entry) => {
              const id = idOf(entry);
              return (
                <ListEntry key={id}>
                  {children(entry)}
                  {id === write.about && <Outcome of={write} />}
                </ListEntry>
              );
            })}
          </ListGroup>
        )}
      </DeskRead>
      {!listed && <Outcome of={write} />}
    </>
  );
}
