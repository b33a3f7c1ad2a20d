import { Badge, Button, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { carrierLine, journeyLine, parcelTitle } from '../intercityWords';
import { intercityParcels } from '../queries';
import { mayReassignParcels, useIntercityRight } from '../useIntercityRight';
import { ReassignForm } from './ReassignForm';

/** The parcels that are booked between cities, with who carries them. */
export function Parcels() {
  const right = useIntercityRight(mayReassignParcels);
  const [opened, setOpened] = useState<string>();
  return (
    <DeskRead of={useRead(intercityParcels)} compact errorTitle="Couldn't load intercity parcels">
      {(parcels) => (
        <RecordList
          of={parcels}
          rowKey="bookingId"
          nameOf={parcelTitle}
          empty={{ icon: 'package-check', title: 'No intercity parcels in your cities.' }}
        >
          {(parcel) => {
            const { bookingId, status } = parcel;
            const carrier = carrierLine(parcel);
            const mayReassign = right.shown && parcel.canReassign;
            const isOpen = mayReassign && opened === bookingId;
            return (
              <ListEntry>
                <RecordLine
                  title={parcelTitle(parcel)}
                  mark={<Badge>{sentenceCode(status)}</Badge>}
                  lines={[journeyLine(parcel)]}
                  actions={
                    mayReassign &&
                    !isOpen && (
                      <Button variant="secondary" size="sm" onPress={() => setOpened(bookingId)}>
                        Reassign
                      </Button>
                    )
                  }
                >
                  <ThemedText variant="bodySmall" tone={carrier ? undefined : 'muted'}>
                    {carrier ?? 'No Delivery Partner has accepted it yet'}
                  </ThemedText>
                </RecordLine>
                {isOpen && (
                  <ReassignForm
                    parcel={parcel}
                    inForce={right.inForce}
                    onClose={() => setOpened(undefined)}
                  />
                )}
              </ListEntry>
            );
          }}
        </RecordList>
      )}
    </DeskRead>
  );
}
