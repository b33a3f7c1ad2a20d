import { Button, Section, ThemedText } from '@vemora/ui';
import type { StationParcels } from '../../../api/stations/stations';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined, lowerCode } from '../../../desk-kit/words';
import { StationPicker } from '../StationPicker';
import { parcelName } from '../stationWords';
import { redirectable } from './stationDecision';

interface Props {
  station: StationParcels;
  /** The name of the station that was chosen in its place; empty for none yet. */
  destination: string;
  /** The reason for the decision is given. */
  explained: boolean;
  /** All that a redirect needs is there. */
  ready: boolean;
  onPick: (id: string, name: string) => void;
  onRedirect: (legId: string, order: string) => void;
}

/** The parcels that are bound for a station, or lie there. */
export function AffectedParcels(props: Props) {
  const { station, destination, explained, ready, onPick, onRedirect } = props;
  const { parcels } = station;
  const movable = redirectable(station);
  return (
    <Section
      title="Affected parcels"
      description="Parcels already at the PUDO stay there until a PIN handover. Capacity does not justify refusing parcels."
    >
      {movable.length > 0 && (
        <>
          <ThemedText>
            {destination
              ? `New destination: ${destination}`
              : 'Choose another collection point for parcels not yet received.'}
          </ThemedText>
          <StationPicker
            label="Find new destination"
            activeOnly
            exclude={station.station_id}
            onPick={onPick}
          />
          <ThemedText variant="bodySmall" tone="muted">
            The server checks availability and delivery-city eligibility before redirecting.
          </ThemedText>
          {destination !== '' && !explained && <Note>Write the reason at the top first.</Note>}
        </>
      )}
      <RecordList
        of={parcels}
        rowKey="leg_id"
        empty={{ icon: 'package', title: 'No affected parcels.' }}
      >
        {(parcel) => (
          <ListEntry>
            <ActionsBeside
              actions={
                movable.includes(parcel) && (
                  <Button
                    variant="secondary"
                    size="sm"
                    disabled={!ready}
                    onPress={() => onRedirect(parcel.leg_id, parcelName(parcel))}
                  >
                    Review redirect
                  </Button>
                )
              }
            >
              <ThemedText>
                {joined(parcelName(parcel), lowerCode(parcel.where), lowerCode(parcel.leg_status))}
              </ThemedText>
            </ActionsBeside>
          </ListEntry>
        )}
      </RecordList>
    </Section>
  );
}
