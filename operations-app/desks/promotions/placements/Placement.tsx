import { Badge, Button, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PaidPlacement } from '../../../api/promotions/paidPlacements';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { placementRecord } from '../queries';
import { PLACEMENT_MOVES } from './placementMoves';
import {
  chargeWords,
  historyWords,
  placementFigures,
  placementTitle,
  placementTone,
} from './placementWords';

interface Props {
  of: PaidPlacement;
  /** Where a refusal is told on once the placement has left the list. */
  tellAt: OutcomePlace;
}

type Move = NonNullable<(typeof PLACEMENT_MOVES)['LIVE']>['moves'][number];

/** One placement, with its review and what it came to so far. */
export function Placement({ of: placement, tellAt }: Props) {
  const { paid_placement_id: id, status } = placement;
  const [note, setNote] = useState('');
  const [showsHistory, setShowsHistory] = useState(false);
  const work = useWrite({
    send: ({ send }: Move) => send(id, note),
    refresh: ['paid-placements'],
    // A refusal mostly means that the placement has moved on.
    refreshAlways: true,
    keepAt: tellAt,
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
            <TextInput label={noteLabel} value={note} onChangeText={setNote} />
          </View>
        )}
        <Row wrap gap={2}>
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

const styles = StyleSheet.create({ note: { flexGrow: 1, flexShrink: 1, flexBasis: 260 } });
