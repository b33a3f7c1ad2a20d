import { Badge, Button, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PaidPlacement } from '../../../api/promotions/paidPlacements';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { type paidPlacements, placementRecord } from '../queries';
import { PLACEMENT_MOVES, type PlacementMove } from './placementMoves';
import {
  chargeWords,
  historyWords,
  placementFigures,
  placementTitle,
  placementTone,
  reviewedPlacement,
} from './placementWords';

interface Props {
  of: PaidPlacement;
  /** The list that it stands in. */
  listed: ReturnType<typeof paidPlacements>;
}

/** One placement, with its review and what it came to so far. */
export function Placement({ of: placement, listed }: Props) {
  const { paid_placement_id: id, status } = placement;
  const form = useForm({ note: '' }, { of: id, once: true });
  const { note } = form.values;
  const [showsHistory, setShowsHistory] = useState(false);
  const work = useWrite({
    form: asAtPress(form),
    send: ({ send }: PlacementMove, { still }) => send(id, note, still),
    restsOn: asSeen(listed, (rows) => {
      const now = rows.find(({ paid_placement_id }) => paid_placement_id === id);
      return now && reviewedPlacement(now);
    }),
    done: (_, { done }) => done,
    refresh: ['paid-placements'],
    // A refusal mostly means that the placement has moved on.
    refreshAlways: true,
  });
  const { noteLabel, moves = [] } = PLACEMENT_MOVES[status] ?? {};
  return (
    <ListEntry>
      <RecordLine
        title={placementTitle(placement)}
        mark={<Badge tone={placementTone(status)}>{status}</Badge>}
        lines={[placementFigures(placement)]}
      />
      <Row wrap gap={2} align="flex-end">
        {noteLabel && (
          <View style={styles.note}>
            <TextInput label={noteLabel} {...form.field('note')} />
          </View>
        )}
        <Row wrap gap={2} style={styles.moves}>
          {moves.map((move) => (
            <Button
              key={move.label}
              size="sm"
              variant={move.first ? 'primary' : 'secondary'}
              disabled={work.busy || (move.needsNote && !note.trim())}
              onPress={() => work.run(move)}
            >
              {move.label}
            </Button>
          ))}
          <Button size="sm" variant="secondary" onPress={() => setShowsHistory(!showsHistory)}>
            {showsHistory ? 'Hide history' : 'History'}
          </Button>
        </Row>
      </Row>
      <Outcome of={work} />
      {showsHistory && <PlacementHistory of={placement} />}
    </ListEntry>
  );
}

function PlacementHistory({ of: { paid_placement_id, currency } }: { of: PaidPlacement }) {
  const record = useRead(placementRecord(paid_placement_id));
  return (
    <DeskRead of={record} compact errorTitle="Could not load the history.">
      {({ history, charges }) => (
        <Stack gap={1}>
          {[
            ...history.map(historyWords),
            ...charges.map((charge) => chargeWords(charge, currency)),
          ].map((line, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: Two charges may read the same.
            <ThemedText key={place} variant="bodySmall" tone="muted">
              {line}
            </ThemedText>
          ))}
        </Stack>
      )}
    </DeskRead>
  );
}

const styles = StyleSheet.create({
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 260 },
  moves: { flexShrink: 1 },
});
