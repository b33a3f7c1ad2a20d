import type { UseQueryResult } from '@tanstack/react-query';
import { Card, ListGroup, Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { OutcomeProps } from '../../../desk-kit/write/Outcome';
import { OutcomeInSight } from '../../../desk-kit/write/OutcomeInSight';

interface Props<Request> {
  title: string;
  of: UseQueryResult<Request[]>;
  /** What is waited for: "requests". */
  what: string;
  idOf: (request: Request) => string;
  /** Where the writes of the panel are told. */
  outcome: OutcomeProps['of'];
  children: (request: Request) => ReactNode;
}

/** The open requests that merchants made of one kind. */
export const RequestList = <Request,>({
  title,
  of,
  what,
  idOf,
  outcome,
  children,
}: Props<Request>) => (
  <Card>
    <Section title={title}>
      <DeskRead
        of={of}
        compact
        afterFailure="goes"
        errorTitle={`Could not load ${what}.`}
        loading={`Loading ${what}…`}
        empty={{ title: 'None open.' }}
      >
        {(requests) => (
          <ListGroup>
            {requests.map((request) => (
              <ListEntry key={idOf(request)}>{children(request)}</ListEntry>
            ))}
          </ListGroup>
        )}
      </DeskRead>
      <OutcomeInSight of={outcome} />
    </Section>
  </Card>
);
