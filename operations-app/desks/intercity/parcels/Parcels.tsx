import { Badge, Button, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type IntercityParcel,
  reassignIntercityParcel,
} from '../../../api/intercity/intercityRoutes';
import type { StillSo } from '../../../api/request';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { carrierLine, journeyLine, NOBODY, parcelTitle } from '../intercityWords';
import { intercityParcels } from '../queries';
import { mayReassignParcels, useIntercityRight } from '../useIntercityRight';
import { ReassignForm } from './ReassignForm';

const carrierOf = (parcels: readonly IntercityParcel[], bookingId: string) => {
  const parcel = parcels.find((one) => one.bookingId === bookingId);
  return parcel && { carrier: parcel.carrierRiderId };
};

/** The parcels that are booked between cities, with who carries them. */
export function Parcels() {
  const read = useRead(intercityParcels);
  const right = useIntercityRight(mayReassignParcels);
  /** The parcel that was opened last; what was typed for it stays when it is closed. */
  const [{ lastId, isOpened }, setOpened] = useState({ lastId: '', isOpened: false });
  const form = useForm({ riderId: NOBODY, reason: '' }, { of: lastId, once: true });
  const reassign = useWrite<unknown, string, StillSo>({
    form,
    of: (bookingId) => {
      const parcel = read.data?.find((one) => one.bookingId === bookingId);
      return { id: bookingId, name: parcel && parcelTitle(parcel) };
    },
    restsOn: asSeen(intercityParcels, carrierOf),
    send: (bookingId, { still }) =>
      reassignIntercityParcel(
        bookingId,
        { riderId: form.values.riderId || null, reason: form.values.reason.trim() },
        still,
      ),
    done: 'Parcel reassigned.',
    failed: 'The parcel was not reassigned.',
    refresh: OPERATIONAL_VIEW_KEYS,
    refreshAlways: true,
  });

  const isOpen = (parcel: { bookingId: string; canReassign: boolean }) =>
    right.shown && parcel.canReassign && isOpened && lastId === parcel.bookingId;
  const open = (bookingId: string) => {
    form.set({ riderId: NOBODY });
    // The reason may have been typed earlier: the parcel counts as it shows now.
    form.reviewed();
    reassign.clear();
    setOpened({ lastId: bookingId, isOpened: true });
  };
  const close = () => setOpened({ lastId, isOpened: false });
  const send = async (bookingId: string) => {
    if (await reassign.run(bookingId)) close();
  };
  return (
    <>
      {!read.data?.some(isOpen) && <Outcome of={reassign} />}
      <DeskRead of={read} compact errorTitle="Couldn't load intercity parcels">
        {(parcels) => (
          <RecordList
            of={parcels}
            rowKey="bookingId"
            empty={{ icon: 'package-check', title: 'No intercity parcels in your cities.' }}
          >
            {(parcel) => {
              const { bookingId, status } = parcel;
              const carrier = carrierLine(parcel);
              return (
                <ListEntry>
                  <RecordLine
                    title={parcelTitle(parcel)}
                    mark={<Badge>{sentenceCode(status)}</Badge>}
                    lines={[journeyLine(parcel)]}
                    actions={
                      right.shown &&
                      parcel.canReassign &&
                      !isOpen(parcel) && (
                        <Button
                          variant="secondary"
                          size="sm"
                          disabled={reassign.busy}
                          onPress={() => open(bookingId)}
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
                  {isOpen(parcel) && (
                    <ReassignForm
                      parcel={parcel}
                      form={form}
                      reassign={reassign}
                      inForce={right.inForce}
                      onSend={() => send(bookingId)}
                      onCancel={close}
                    />
                  )}
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}
