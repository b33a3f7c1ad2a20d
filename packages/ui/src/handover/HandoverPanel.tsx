/*
 * Reads a party's handovers and sorts them into what awaits its check, what it can hand over, and
 * what is past, with a card for each. The cards call the adapter themselves and report back
 * through `onDone` or `onFailed`; both put a message at the top and read the lists again. So the
 * lists come from the readings alone, and no card changes them. `guided` and `counterMode` settle
 * the mode, which decides wording and what is folded away.
 */
import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { mayHaveGoneThrough } from '../payments/mayHaveGoneThrough';
import { errorMessage } from '../states/errorMessage';
import { LoadingSkeleton } from '../states/LoadingSkeleton';
import type { HandoverApi } from './handoverApi';
import { CHECK_FIRST, handoverMode } from './handoverModes';
import { isAwaiting } from './handoverRecords';
import { IncomingCard } from './IncomingCard';
import { OutgoingCard } from './OutgoingCard';
import { StartCard } from './StartCard';
import { useHandoverReads } from './useHandoverReads';

export interface HandoverPanelProps {
  api: HandoverApi;
  /** Begins the keys of what the panel reads, such as `['parcel-handovers', partyId]`. */
  queryKey: QueryKey;
  /** Leads through the handover step by step. */
  guided?: boolean;
  /** For a shared device at a counter that only gives parcels out, or only takes them in. */
  counterMode?: 'send' | 'receive';
}

const Heading = ({ children }: { children: string }) => (
  <ThemedText variant="subheading" accessibilityRole="header" aria-level={3}>
    {children}
  </ThemedText>
);

/**
 * Moves parcels from one party to another. The receiver checks each and gets a PIN; only when the sender
 * has entered it do the received parcels move.
 */
export function HandoverPanel({ api, queryKey, guided = false, counterMode }: HandoverPanelProps) {
  const mode = handoverMode(guided, counterMode !== undefined);
  // Each side is ruled out by the opposite counter mode, so without a `counterMode` both are true.
  const sends = counterMode !== 'receive';
  const receives = counterMode !== 'send';
  const lists = useHandoverReads({ api, queryKey, mode, sends });
  const { online, outgoing, incoming, candidates, readAgain } = lists;

  // One message for all cards: the latest outcome replaces the one before, and a later reading
  // leaves it standing.
  const [result, setResult] = useState<{ tone: 'info' | 'alert'; text: string }>();
  const [pastOpen, setPastOpen] = useState(false);

  const act = {
    api,
    mode,
    readAgain,
    onDone: (text: string) => {
      setResult({ tone: 'info', text });
      readAgain();
    },
    onFailed: (error: unknown) => {
      // A timeout may hide a start that was recorded, so its message tells the person to check
      // first. A plain refusal, such as a 409, gets the mode's own wording, "Not recorded" in the
      // plain mode.
      const lead = mayHaveGoneThrough(error) ? CHECK_FIRST : mode.refused;
      setResult({ tone: 'alert', text: `${lead}: ${errorMessage(error, 'Something went wrong')}` });
      // Failures read again too, since the request may have taken effect or the record may have
      // changed meanwhile.
      readAgain();
    },
  };

  const toCollect = incoming.filter(isAwaiting);
  // Where the past is folded away, handovers still awaited are taken out of it, or the PIN field
  // and the cancel button would be hidden with it. Elsewhere this is empty and they stay among the
  // recent ones.
  const underway = mode.pastFolded && sends ? outgoing.filter(isAwaiting) : [];
  // Leaves out what is shown above, so no handover appears twice. With one awaited and two
  // finished outgoing handovers in a folded mode, `underway` holds one and this holds two.
  // `includes` compares by identity, which works because both lists are filtered from the same
  // objects.
  const past = [
    ...(sends ? outgoing.filter((one) => !underway.includes(one)) : []),
    ...(receives ? incoming.filter((one) => !isAwaiting(one)) : []),
  ];
  // Modes that don't fold have no button to open the past, so there it shows regardless of
  // `pastOpen`.
  const pastShows = pastOpen || !mode.pastFolded;
  // Also draws finished incoming handovers; the card tells the side by the record's `role`.
  const card = (handover: (typeof past)[number]) => (
    <OutgoingCard
      key={handover.handover_id}
      handover={handover}
      online={lists.handoversOnline}
      {...act}
    />
  );

  return (
    <Stack testID="handover-panel">
      <ThemedText variant="heading">Parcel handover</ThemedText>
      {!online && (
        <InlineAlert tone="alert">
          Offline: handovers are not recorded until you are back online. Do not treat any parcel as
          handed over yet.
        </InlineAlert>
      )}
      {result && <InlineAlert tone={result.tone}>{result.text}</InlineAlert>}
      {lists.failed && (
        <InlineAlert
          tone="alert"
          action={online ? { label: 'Try again', onPress: readAgain } : undefined}
        >
          Could not load handovers.
        </InlineAlert>
      )}
      {lists.loading && <LoadingSkeleton rows={2} label="Loading handovers" />}

      {receives && (
        <Heading>
          {/* Without an answer nobody knows how many there are. */}
          {lists.known ? `${mode.collectTitle} (${toCollect.length})` : mode.collectTitle}
        </Heading>
      )}
      {receives &&
        toCollect.map((handover) => (
          <IncomingCard
            key={handover.handover_id}
            handover={handover}
            online={lists.handoversOnline}
            {...act}
          />
        ))}
      {underway.map(card)}

      {sends && <Heading>Hand over</Heading>}
      {sends && candidates?.length === 0 && (
        <ThemedText tone="muted">No parcels ready to hand over.</ThemedText>
      )}
      {sends &&
        candidates?.map((group) => (
          <StartCard
            key={`${group.receiver_type} ${group.receiver_id}`}
            group={group}
            online={lists.startsOnline}
            {...act}
          />
        ))}

      {mode.pastFolded ? (
        <Row wrap gap={2}>
          <Button variant="secondary" icon="refresh" disabled={!online} onPress={readAgain}>
            Check handovers
          </Button>
          <Button variant="secondary" onPress={() => setPastOpen(!pastOpen)}>
            {pastOpen ? 'Hide past handovers' : 'Past handovers'}
          </Button>
        </Row>
      ) : (
        <Heading>{sends ? 'Recent handovers' : 'Recent receipts'}</Heading>
      )}
      {pastShows && past.map(card)}
      {pastShows && lists.known && past.length === 0 && (
        <ThemedText tone="muted">None yet.</ThemedText>
      )}
    </Stack>
  );
}
