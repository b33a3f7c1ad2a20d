/*
 * Lets the receiver decide on each parcel, with notes and photos, and then shows the PIN that the
 * service answers with. Decisions, notes and photo counts are kept here by item id and sent
 * together by `decide`; the PIN is held in `shown` until it is closed, put up for review, or taken
 * away by the mode's rules. While it is held, the parcels are locked. A new PIN goes the same way
 * again, with the decisions already made and the record's newest version.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { Badge } from '../components/Badge';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { pickImage } from '../media/pickImage';
import { useOneAtATime } from '../states/useOneAtATime';
import type { HandoverCardProps } from './cardProps';
import { DO_NOT_TAKE } from './handoverModes';
import { type HandoverDecision, party, statusLabel } from './handoverRecords';
import { needsNote, ParcelCheck } from './ParcelCheck';
import { useExpired } from './pinLife';
import { ReceiverPin } from './ReceiverPin';

/** The receiver's side: checks every parcel, and gets the PIN that the sender needs. */
export function IncomingCard({
  handover,
  api,
  mode,
  online,
  onDone,
  onFailed,
  readAgain,
}: HandoverCardProps) {
  const { handover_id, items, version, awaiting_sender_pin } = handover;
  const sender = party(handover.sender);

  const [decisions, setDecisions] = useState<Partial<Record<string, HandoverDecision>>>({});
  const [notes, setNotes] = useState<Partial<Record<string, string>>>({});
  const [photoCounts, setPhotoCounts] = useState<Partial<Record<string, number>>>({});
  // Kept in this card's state alone, so the PIN is gone once the card unmounts.
  const [shown, setShown] = useState<{ pin: string; expiresAt?: string | null }>();
  const expired = useExpired(shown?.expiresAt);
  const deciding = useOneAtATime();
  const photo = useOneAtATime();

  // A ref, because `decide` has to see the current count after its await, where a state value
  // would still be the one from the render that started it.
  const interruptions = useRef(0);
  useLayoutEffect(() => {
    // Counts interruptions rather than noting the present state: after offline and online again
    // `online` is true as before, but the count has gone from 0 to 1.
    if (!online) interruptions.current += 1;
  }, [online]);

  const hidePin = () => setShown(undefined);
  // Set while rendering, so React renders again before anything is drawn and the PIN isn't seen
  // once more. It doesn't loop, because `shown` is empty the next time.
  if (mode.pinNeedsConnection && shown && (expired || !online)) hidePin();
  /** Asking for the PIN has changed the handover, and a new one is given only on its newest version. */
  const review = () => {
    hidePin();
    readAgain();
  };
  // The card stays in place all the same: what was checked and written must still be there later.
  if (mode.inFrontOnly && !online) return null;

  const noteOf = (itemId: string) => notes[itemId] ?? '';
  // True for a handover without items as well, which is why the confirm button checks for an empty
  // list separately.
  const complete = items.every(({ item_id }) => decisions[item_id]);
  // Spaces alone don't count as a note.
  const notesGiven = items.every(
    ({ item_id }) => !needsNote(decisions[item_id]) || noteOf(item_id).trim() !== '',
  );
  // A refusal can turn up after the parcel was marked received. It blocks only that decision: the
  // same parcel marked missing can still be confirmed.
  const refusedSince = items.some(
    ({ item_id, parcel }) => decisions[item_id] === 'RECEIVED' && parcel?.build_intake?.refusal,
  );
  // One parcel with `build_intake` is enough for this advice. Any advice also takes the place of
  // "Mark all received", so each parcel then has to be decided singly.
  const advice = items.some(({ parcel }) => parcel?.build_intake) ? DO_NOT_TAKE : mode.advice;
  // While sending or showing a PIN, the decisions on screen must stay the ones that were sent.
  const settled = shown !== undefined || deciding.busy;

  const decide = () =>
    deciding.run(async () => {
      // Taken before the request, to be compared once the answer is there.
      const interruptionsBefore = interruptions.current;
      const given = items.flatMap(({ item_id }) => {
        const decision = decisions[item_id];
        if (!decision) return [];
        // A note that no longer shows isn't meant.
        const note = decision === 'RECEIVED' ? '' : noteOf(item_id);
        // An empty note adds no key. A parcel first marked damaged with "Wet through" and then
        // received is sent without the note, though the text stays in `notes` should the person
        // change back.
        return [{ itemId: item_id, decision, ...(note.trim() && { note }) }];
      });
      try {
        const answer = await api.decide(handover_id, { version, decisions: given });
        const interrupted = interruptions.current !== interruptionsBefore;
        // Where the PIN needs a connection, one that arrives after an interruption is dropped even
        // if the device is online again. The status is reported instead, and the reading that
        // follows brings the version needed to ask anew.
        if (!answer.handover_pin || (mode.pinNeedsConnection && interrupted)) {
          onDone(`${statusLabel(answer.status)}.`);
          return;
        }
        setShown({ pin: answer.handover_pin, expiresAt: answer.handover_pin_expires_at });
        // `onDone` reads the lists again; in the other modes that waits until the PIN is closed or
        // reviewed.
        if (mode.tellsOfPin) onDone('Read your PIN to the sender. Custody has not moved yet.');
      } catch (error) {
        onFailed(error);
      }
    });

  const addPhoto = (itemId: string) =>
    photo.run(async () => {
      try {
        const picked = await pickImage();
        // Nothing was picked, which is no failure and needs no message.
        if (!picked) return;
        const answer = await api.addPhoto?.(handover_id, itemId, picked.base64);
        // The number comes from the answer rather than from counting up, so it agrees with what
        // the service holds.
        const count = answer?.items.find(({ item_id }) => item_id === itemId)?.photos?.length ?? 0;
        // Builds on the newest counts, as the upload may have outlasted several renders.
        setPhotoCounts((counts) => ({ ...counts, [itemId]: count }));
      } catch (error) {
        onFailed(error);
      }
    });

  return (
    <Card>
      <Stack gap={4}>
        <Row wrap gap={2}>
          <ThemedText variant="subheading" accessibilityRole="header" aria-level={4}>
            From {sender}
          </ThemedText>
          <Badge>{statusLabel(handover.status)}</Badge>
        </Row>
        {advice ? (
          <ThemedText>{advice}</ThemedText>
        ) : (
          <Button
            variant="secondary"
            size="sm"
            disabled={settled}
            onPress={() =>
              setDecisions(Object.fromEntries(items.map(({ item_id }) => [item_id, 'RECEIVED'])))
            }
            testID={`all-received-${handover_id}`}
          >
            Mark all received
          </Button>
        )}
        {items.map((item) => (
          <ParcelCheck
            key={item.item_id}
            item={item}
            decision={decisions[item.item_id]}
            onDecide={(decision) => setDecisions({ ...decisions, [item.item_id]: decision })}
            receivedLabel={mode.receivedLabel}
            note={noteOf(item.item_id)}
            onNote={(note) => setNotes({ ...notes, [item.item_id]: note })}
            photoCount={photoCounts[item.item_id] ?? item.photos?.length ?? 0}
            onAddPhoto={api.addPhoto && (() => addPhoto(item.item_id))}
            photosLocked={photo.busy}
            settled={settled}
            online={online}
          />
        ))}
        {deciding.busy && (
          <ThemedText aria-live="polite">
            Sending… not confirmed until the server accepts.
          </ThemedText>
        )}
        {shown && expired && (
          <Button onPress={review}>PIN expired. Check and show a new PIN.</Button>
        )}
        {shown && !expired && refusedSince && (
          <Button onPress={review}>Close old PIN and review again</Button>
        )}
        {shown && !expired && !refusedSince ? (
          <ReceiverPin
            handoverId={handover_id}
            sender={sender}
            {...shown}
            onClose={() => {
              // The decisions stay, so a new PIN can be asked for without checking the parcels
              // again.
              hidePin();
              onDone(
                'Waiting for the sender to enter your PIN. Custody moves only when the server confirms.',
              );
            }}
          />
        ) : (
          <Button
            disabled={
              !online ||
              !complete ||
              !notesGiven ||
              refusedSince ||
              settled ||
              photo.busy ||
              (items.length === 0 && !mode.mayBeEmpty)
            }
            onPress={decide}
            testID={`confirm-${handover_id}`}
          >
            {awaiting_sender_pin ? 'Show a new PIN' : 'Confirm check and show PIN'}
          </Button>
        )}
      </Stack>
    </Card>
  );
}
