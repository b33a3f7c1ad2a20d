import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { validUntil } from './pinLife';
import { SpokenPin } from './SpokenPin';

export interface ReceiverPinProps {
  handoverId: string;
  sender: string;
  pin: string;
  expiresAt?: string | null;
  onClose: () => void;
}

/** The PIN with which the sender confirms what the receiver checked. */
export const ReceiverPin = ({ handoverId, sender, pin, expiresAt, onClose }: ReceiverPinProps) => (
  <Stack gap={2} testID={`handover-pin-${handoverId}`}>
    <ThemedText variant="subheading">Read this PIN to {sender}</ThemedText>
    <SpokenPin pin={pin} spokenAs="Handover PIN" />
    <ThemedText variant="bodySmall">
      They enter it in their app. Nothing moves until they do. Parcels you marked Missing, Damaged
      or Wrong never move to you. {validUntil(expiresAt)}Never send this PIN in a message.
    </ThemedText>
    <Button onPress={onClose} testID={`pin-done-${handoverId}`}>
      Done
    </Button>
  </Stack>
);
