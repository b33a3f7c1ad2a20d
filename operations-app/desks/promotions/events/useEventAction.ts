import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import {
  changePlatformEvent,
  type EventOffer,
  type PlatformEvent,
  type PlatformEventAction,
} from '../../../api/platformEvents';
import { reviewSnapshot } from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { eventOffers, platformEvents } from '../queries';

interface Choice {
  action: PlatformEventAction;
  title: string;
  body: string;
  /** What is decided on, as the worker saw it. */
  offer?: EventOffer;
}

export type EventAction = ReturnType<typeof useEventAction>;

/**
 * The one write of an event that runs at a time. It goes out only while the event's state, and the offer
 * that is decided on, are as they were confirmed.
 * @param offset Of the page of offers that shows.
 */
export function useEventAction(campaignId: string, offset: number) {
  const queries = useQueryClient();
  const page = eventOffers(campaignId, offset);
  const [offerId, setOfferId] = useState<string>();
  const stateIn = (events: PlatformEvent[]) =>
    events.find((event) => event.campaign_id === campaignId)?.state;
  const stillOffered = (offer: EventOffer) => {
    const now = queries
      .getQueryData(page.queryKey)
      ?.rows.find(({ enrollment_id }) => enrollment_id === offer.enrollment_id);
    return now?.state === 'PENDING' && reviewSnapshot(now) === reviewSnapshot(offer);
  };
  const decision = useDecision({
    read: platformEvents,
    besides: offerId ? [page] : [],
    see: (events, _: Choice) => stateIn(events),
    stillSo: (seen, events, { offer }) =>
      seen === stateIn(events) && (!offer || stillOffered(offer)),
    send: ({ choice }) => changePlatformEvent(choice.action),
    closes: 'succeeded',
    done: 'Campaign action saved.',
    failed: messageOr('Request refused.'),
    refresh: ['ops-platform-events', 'ops-platform-enrollments'],
    refreshAlways: true,
  });
  return {
    decision,
    /** The offer that the latest action was about, if it was about one. */
    offerId,
    ask: (choice: Choice) => {
      setOfferId(choice.offer?.enrollment_id);
      decision.open(choice);
    },
  };
}
