import { useQuery } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import type { PlatformEvent } from '../../../api/promotions/platformEvents';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { platformEvents } from '../queries';

/** What rests on the events is out of sight while they can't be read. */
export const EventsRead = ({
  children,
}: {
  children: (events: readonly PlatformEvent[]) => ReactNode;
}) => (
  <DeskRead
    of={useQuery(platformEvents)}
    compact
    afterFailure="goes"
    errorTitle="Could not load the events."
    loading="Loading events…"
  >
    {children}
  </DeskRead>
);
