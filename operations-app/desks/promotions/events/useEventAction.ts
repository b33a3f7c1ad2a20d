import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import {
  changePlatformEvent,
  type EventOffer,
  type PlatformEvent,
  type PlatformEventAction,
} from '../../../api/promotions/platformEvents';
import { reviewSnapshot } from '../../../desk-kit/decide/reviewChecks';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { eventOffers, platformEvents } from '../queries';
import { hasEnded, offerName, reviewedEvent } from './eventWords';

interface Choice {
  action: PlatformEventAction;
  title: string;
  body: string;
  /** What was typed for it; it must know beforehand that it rests on the events. */
  form: SentForm;
  /** What is decided on, as the worker saw it. */
  offer?: EventOffer;
}

export type EventAction = ReturnType<typeof useEventAction>;

/**
 * The one write of an event that runs at a time. It goes out only while the event, and the offer that is
 * decided on, are as they were confirmed.
 * @param offset Of the page of offers that shows.
 */
export function useEventAction(campaignId: string, offset: number) {
  const queries = useQueryClient();
  const page = eventOffers(campaignId, offset);
  const [askedOf, setAskedOf] = useState<string>();
  const eventIn = (events: PlatformEvent[] | undefined) =>
    events?.find((event) => event.campaign_id === campaignId);
  const reviewedIn = (events: PlatformEvent[]) => {
    const event = eventIn(events);
    return event && reviewedEvent(event);
  };
  const stillOffered = (offer: EventOffer) => {
    const now = queries
      .getQueryData(page.queryKey)
      ?.rows.find(({ enrollment_id }) => enrollment_id === offer.enrollment_id);
    return now?.state === 'PENDING' && reviewSnapshot(now) === reviewSnapshot(offer);
  };
  const decision = useDecision<unknown, PlatformEvent[], unknown, Choice>({
    read: platformEvents,
    form: ({ choice }) => choice.form,
    of: ({ choice: { offer } }) =>
      offer ? { id: offer.enrollment_id, name: offerName(offer) } : { id: campaignId },
    besides: askedOf ? [page] : [],
    see: (events) => reviewedIn(events),
    stillSo: (seen, events, { offer }) =>
      reviewSnapshot(seen) === reviewSnapshot(reviewedIn(events)) &&
      (!offer || stillOffered(offer)),
    send: ({ choice }, { still }) => changePlatformEvent(choice.action, still),
    closes: 'succeeded',
    done: 'Campaign action saved.',
    failed: messageOr('No answer came.'),
    refresh: ['ops-platform-events', 'ops-platform-enrollments'],
  });
  return {
    decision,
    ask: (choice: Choice) => {
      const event = eventIn(queries.getQueryData(platformEvents.queryKey));
      // It may have ended while it stood on the screen. Read again, it offers nothing more.
      if (event && hasEnded(event, Date.now())) {
        refreshFamilies(queries, ['ops-platform-events']);
        return;
      }
      setAskedOf(choice.offer?.enrollment_id);
      decision.open(choice);
    },
  };
}
