import { useRef, useState } from 'react';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { requestKey } from '../offline/requestKey';
import { useOneAtATime } from '../states/useOneAtATime';
import type { CardProps } from './cardProps';
import { type HandoverCandidateGroup, party } from './handoverRecords';
import { ParcelLine } from './ParcelLine';

interface Props extends CardProps {
  group: HandoverCandidateGroup;
}

const newRequestId = () => `ho-${requestKey()}`;

/** Chooses which of the parcels for one receiver are handed over now. */
export function StartCard({ group, api, mode, online, onDone, onFailed }: Props) {
  const { receiver_type, receiver_id, receiver_name, parcels } = group;
  const receiver = party({ type: receiver_type, name: receiver_name });
  const listed = parcels.map(({ leg_id }) => leg_id);
  const [chosen, setChosen] = useState(mode.allChosen ? listed : []);
  const { busy, run } = useOneAtATime();
  /** The start that was last tried, for the service to recognise when it comes again. */
  const tried = useRef<{ id: string; legs: string }>(undefined);

  const legIds = mode.sentAsListed
    ? listed.filter((leg) => chosen.includes(leg))
    : chosen.filter((leg) => listed.includes(leg));

  const toggle = (leg: string) => {
    if (busy) return;
    tried.current = undefined;
    setChosen(chosen.includes(leg) ? chosen.filter((one) => one !== leg) : [...chosen, leg]);
  };

  const start = () =>
    run(async () => {
      const legs = legIds.join();
      // Parcels may have left the list since.
      if (tried.current?.legs !== legs) tried.current = { id: newRequestId(), legs };
      try {
        await api.start({
          receiverType: receiver_type,
          receiverId: receiver_id,
          legIds,
          clientRequestId: tried.current.id,
        });
      } catch (error) {
        onFailed(error);
        return;
      }
      tried.current = undefined;
      // They stay listed until the next reading, and a second press must not hand them over again.
      setChosen([]);
      onDone(`Handover started. Waiting for ${receiver} to accept: custody has not moved yet.`);
    });

  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="subheading" accessibilityRole="header" aria-level={4}>
          To {receiver}
        </ThemedText>
        {parcels.map((parcel) => {
          const isChosen = chosen.includes(parcel.leg_id);
          return (
            <Row key={parcel.leg_id} align="flex-start">
              <Button
                variant="secondary"
                size="sm"
                chosen={isChosen}
                accessibilityLabel={`${parcel.merchant}, ${parcel.leg_reference_code}`}
                disabled={mode.choiceLocks && (!online || busy)}
                onPress={() => toggle(parcel.leg_id)}
                testID={`pick-${parcel.leg_id}`}
              >
                <ThemedText variant="heading" accessibilityRole="none">
                  {isChosen ? '☑' : '☐'}
                </ThemedText>
              </Button>
              <ParcelLine parcel={parcel} />
            </Row>
          );
        })}
        {busy && (
          <ThemedText aria-live="polite">
            Sending… not recorded until the server confirms.
          </ThemedText>
        )}
        <Button
          disabled={!online || legIds.length === 0 || busy}
          onPress={start}
          testID="start-handover"
        >
          Start handover ({legIds.length})
        </Button>
      </Stack>
    </Card>
  );
}
