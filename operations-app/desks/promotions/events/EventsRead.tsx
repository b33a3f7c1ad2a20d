import type { ReactNode } from 'react';
import type { PlatformEvent } from '../../../api/promotions/platformEvents';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { platformEvents } from '../queries';

/** What rests on the events is out of sight while they can't be read. */
export const EventsRead = ({
  children,
}: {
  children: (events: readonly PlatformEvent[]) => ReactNode;
}) => (
  <DeskRead
    of={useRead(platformEvents)}
    compact
    errorTitle="Could not load the events."
    loading="Loading events…"
  >
    {children}
  </DeskRead>
);
