import { Badge, Button, Row, Stack, TextInput, type TextInputProps, ThemedText } from '@vemora/ui';
import type { LocationSubmission } from '../../../api/geography/geography';
import { Note } from '../../../desk-kit/layout/Note';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { LocationPhotos } from './LocationPhotos';
import { decisionsFor, type LocationDecision } from './locationDecisions';
import {
  duplicateWords,
  historyWords,
  lifecycleBadge,
  reviewWords,
  surveyWords,
} from './locationWords';

interface Props {
  of: LocationSubmission;
  /** Within how many metres duplicates were looked for. */
  radius: number;
  /** Absent where nothing can be decided. */
  note?: Pick<TextInputProps, 'value' | 'onChangeText'>;
  busy: boolean;
  onDecide: (decision: LocationDecision) => void;
}

/** All that is known of a mapped place, with what can be decided about it. */
export function LocationDetails({ of: place, radius, note, busy, onDecide }: Props) {
  const { name, photos = [], review_status } = place;
  const typed = note?.value?.trim() ?? '';
  const lifecycle = lifecycleBadge(place);
  return (
    <Stack gap={2}>
      {note && <TextInput label="Review reason" {...note} />}
      {place.notes && <ThemedText>{place.notes}</ThemedText>}
      <Note>{surveyWords(place)}</Note>
      <LocationPhotos of={photos} name={name} />
      <Note>{reviewWords(place)}</Note>
      {review_status === 'SUBMITTED' && <ThemedText>{duplicateWords(place, radius)}</ThemedText>}
      {review_status === 'APPROVED' && (
        <>
          <Badge tone={lifecycle.tone}>{lifecycle.text}</Badge>
          <Note>{historyWords(place)}</Note>
        </>
      )}
      <Row wrap gap={2}>
        {decisionsFor(place).map(({ action, label, variant, explained, into }) => (
          <Button
            key={into?.id ?? action}
            size="sm"
            variant={variant}
            disabled={busy || (explained && !isLongEnough(typed, 5))}
            onPress={() =>
              onDecide({ action, id: place.field_mapping_entry_id, name, note: typed, into })
            }
          >
            {label}
          </Button>
        ))}
      </Row>
    </Stack>
  );
}
