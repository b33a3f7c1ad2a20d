import { Badge, Button, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { IntercityParcel } from '../../../api/intercity/intercityRoutes';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { carrierLine, journeyLine, parcelTitle } from '../intercityWords';
import { intercityParcels } from '../queries';
import { mayReassignParcels, useIntercityRight } from '../useIntercityRight';
import { ReassignForm, useReassignment } from './ReassignForm';

/** The parcels that are booked between cities, with who carries them. */
export function Parcels() {
  const right = useIntercityRight(mayReassignParcels);
  /** What stands in the form belongs to the parcel that was opened last. */
  const [last, setLast] = useState<IntercityParcel>();
  const [opened, setOpened] = useState<string>();
  const reassignment = useReassignment(last);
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
                      <Button
                        variant="secondary"
                        size="sm"
                        onPress={() => {
                          reassignment.begin();
                          setLast(parcel);
                          setOpened(bookingId);
                        }}
                      >
                        Reassign
                      </Button>
                    )
                  }
                >
                  <ThemedText variant="bodySmall" tone={carrier ? undefined : 'muted'}>
                    {carrier ?? 'No Delivery Partner has accepted it yet'}
                  </ThemedText>
                </RecordLine>
                {!isOpen && <Outcome of={reassignment} about={bookingId} />}
                {isOpen && (
                  <ReassignForm
                    of={reassignment}
                    parcel={parcel}
                    inForce={right.inForce}
                    onClose={() => setOpened((now) => (now === bookingId ? undefined : now))}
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
