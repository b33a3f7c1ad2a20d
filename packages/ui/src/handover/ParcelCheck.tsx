import { View } from 'react-native';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Row, Stack } from '../layout/Arrange';
import {
  HANDOVER_DECISION_LABEL,
  type HandoverDecision,
  type HandoverItem,
} from './handoverRecords';
import { ParcelLine } from './ParcelLine';

const DECISIONS = Object.keys(HANDOVER_DECISION_LABEL) as HandoverDecision[];
const MOST_PHOTOS = 3;

/** Decisions that say what is wrong with a parcel that is there. */
export const needsNote = (decision: HandoverDecision | undefined): boolean =>
  decision === 'DAMAGED' || decision === 'WRONG_PARCEL';

interface Props {
  item: HandoverItem;
  decision: HandoverDecision | undefined;
  onDecide: (decision: HandoverDecision) => void;
  receivedLabel: string;
  note: string;
  onNote: (note: string) => void;
  photoCount: number;
  /** Where absent, no photos are offered. */
  onAddPhoto: (() => void) | undefined;
  photosLocked: boolean;
  /** The decisions are on their way, or stand for the PIN that is shown. */
  settled: boolean;
  online: boolean;
}

/** What the receiver says of one parcel. */
export const ParcelCheck = ({
  item: { item_id, parcel },
  decision,
  onDecide,
  receivedLabel,
  note,
  onNote,
  photoCount,
  onAddPhoto,
  photosLocked,
  settled,
  online,
}: Props) => (
  <Stack gap={2}>
    <ParcelLine parcel={parcel} />
    <View
      role="group"
      aria-label={`${parcel?.merchant ?? 'Parcel'}, ${parcel?.leg_reference_code ?? item_id}`}
    >
      <Row wrap gap={2}>
        {DECISIONS.map((one) => (
          <Button
            key={one}
            size="sm"
            chosen={one === decision}
            disabled={
              !online || settled || (one === 'RECEIVED' && Boolean(parcel?.build_intake?.refusal))
            }
            onPress={() => onDecide(one)}
            testID={`decide-${item_id}-${one}`}
          >
            {one === 'RECEIVED' ? receivedLabel : HANDOVER_DECISION_LABEL[one]}
          </Button>
        ))}
      </Row>
    </View>
    {decision && decision !== 'RECEIVED' && (
      <TextInput
        id={`note-${item_id}`}
        label={needsNote(decision) ? 'What is wrong? (required)' : 'Note (optional)'}
        value={note}
        onChangeText={onNote}
        editable={!settled}
      />
    )}
    {onAddPhoto && needsNote(decision) && (
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          icon="camera"
          disabled={!online || settled || photosLocked || photoCount >= MOST_PHOTOS}
          onPress={onAddPhoto}
          testID={`photo-${item_id}`}
        >
          Add photo
        </Button>
        <ThemedText variant="bodySmall" tone="muted" style={{ flexShrink: 1 }}>
          {photoCount} of {MOST_PHOTOS} photos added. Vemora Operations see them with your note.
        </ThemedText>
      </Row>
    )}
  </Stack>
);
