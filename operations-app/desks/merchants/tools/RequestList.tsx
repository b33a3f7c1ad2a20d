import { Card, Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';

interface Props<Request> {
  title: string;
  of: Read<Request[]>;
  /** What is waited for: "requests". */
  what: string;
  idOf: (request: Request) => string;
  children: (request: Request) => ReactNode;
}

/** The open requests that merchants made of one kind. */
export const RequestList = <Request,>({ title, of, what, idOf, children }: Props<Request>) => (
  <Card>
    <Section title={title}>
      <DeskRead of={of} compact errorTitle={`Could not load ${what}.`} loading={`Loading ${what}…`}>
        {(requests) => (
          <RecordList of={requests} rowKey={idOf} empty={{ title: 'None open.' }}>
            {(request) => <ListEntry>{children(request)}</ListEntry>}
          </RecordList>
        )}
      </DeskRead>
    </Section>
  </Card>
);
