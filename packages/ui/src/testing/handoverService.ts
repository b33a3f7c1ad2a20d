/*
 * Plays the service for both parties of a handover, on one world of parcels, handovers and a
 * customer's pickup. `start` opens a handover, `decide` notes what is received and makes a PIN,
 * and `confirmPin` moves the received parcels and closes it; `cancel` ends it earlier. Calls go
 * through `answer`, which loads the world, works on it, writes it back and hands out a copy. A
 * pickup has a PIN of its own under the same rules.
 */
import type { HandoverApi } from '../handover/handoverApi';
import type { HandoverItem, HandoverParcel, HandoverRecord } from '../handover/handoverRecords';
import { refusal } from './refusal';

/**
 * The keys double as the receiver ids that `candidates` gives out and `start` takes back.
 */
export const PARTIES = {
  rider: { type: 'RIDER', name: 'David Okello' },
  point: { type: 'PUDO', name: 'Ntinda collection point' },
} as const;

export type PartyId = keyof typeof PARTIES;

interface StoredParcel extends HandoverParcel {
  leg_id: string;
  holder: PartyId;
  /** Who carries it on; nobody where it has arrived. */
  next?: PartyId;
}

/**
 * `pin` is missing until the first `decide`, and `version` goes up with each one.
 */
interface StoredHandover {
  id: string;
  requestId: string;
  version: number;
  status: string;
  from: PartyId;
  to: PartyId;
  items: { leg_id: string; decision: HandoverItem['decision']; photos: string[] }[];
  pin?: { digits: string; expiresAt: string };
}

/** Plain data, so that a page can keep it. */
export interface HandoverWorld {
  parcels: StoredParcel[];
  handovers: StoredHandover[];
  /** An order that its customer collects. */
  pickup: { orderId: string; pin?: { digits: string; expiresAt: string }; collected: boolean };
}

/**
 * The next carrier is the other party unless `more`, spread last, says otherwise.
 */
const parcel = (
  leg_id: string,
  merchant: string,
  name: string,
  holder: PartyId,
  more: Partial<StoredParcel> = {},
): StoredParcel => ({
  leg_id,
  merchant,
  leg_reference_code: leg_id.toUpperCase(),
  items: [{ quantity: 2, name }],
  status: 'IN_TRANSIT',
  holder,
  next: holder === 'rider' ? 'point' : 'rider',
  ...more,
});

/**
 * Builds new objects on each call, so that services without a shared store don't change each
 * other's parcels.
 */
export const newHandoverWorld = (): HandoverWorld => ({
  parcels: [
    parcel('leg-1', 'Kampala Fresh', 'Crate of mangoes', 'rider'),
    parcel('leg-2', 'Owino Textiles', 'Kitenge cloth', 'rider'),
    parcel('leg-3', 'Nile Books', 'Atlas of Uganda', 'point'),
    parcel('leg-4', 'Mukwano Hardware', 'Bag of cement', 'point', {
      build_intake: {
        weightKg: null,
        longestCm: 180,
        heaviestKg: 50,
        flags: ['HEAVY_EQUIPMENT'],
        refusal: null,
      },
    }),
  ],
  handovers: [],
  pickup: { orderId: 'VM-1042', collected: false },
});

interface Options {
  /** Where the world is kept. Several services on one store serve one world. */
  read?: () => HandoverWorld;
  write?: (world: HandoverWorld) => void;
  /** How long a PIN lasts. */
  pinLifeMs?: number;
  /** What every answer waits for. */
  before?: () => Promise<unknown>;
}

/** The service behind a handover in small, for each of its two sides. */
export function handoverService({
  read,
  write,
  pinLifeMs = 300_000,
  before = async () => {},
}: Options = {}) {
  // Made once per service. Without `read`, calls work on this same object, so changes last even
  // when there is no `write`.
  const own = newHandoverWorld();
  const load = read ?? (() => own);

  /** What a call does is done at once; its answer comes later. */
  async function answer<Result>(work: (world: HandoverWorld) => Result): Promise<Result> {
    // Work that throws skips both the write and the wait. As a world may be changed in place, the
    // work checks everything that it can refuse before it changes anything. The copy is taken
    // before the wait, so that calls made meanwhile don't alter this answer.
    const world = load();
    const result = structuredClone(work(world));
    write?.(world);
    await before();
    return result;
  }

  // The number runs from 0 to 9999 and is padded, so 42 becomes "0042". PINs are therefore
  // compared as text.
  const newPin = () => ({
    digits: String(Math.floor(Math.random() * 10_000)).padStart(4, '0'),
    expiresAt: new Date(Date.now() + pinLifeMs).toISOString(),
  });
  // A PIN counts as expired from the very millisecond of its end; a missing one is not active
  // either.
  const isActive = (pin: StoredHandover['pin']) => pin && Date.parse(pin.expiresAt) > Date.now();

  // Expiry is checked first, so even the right digits get a 409 once time is up. A PIN that was
  // never made is refused in the same way.
  function take(pin: StoredHandover['pin'], typed: string) {
    if (!isActive(pin)) throw refusal(409, 'This PIN has expired. Ask for a new one.');
    if (pin?.digits !== typed) throw refusal(400, 'That PIN is not right. Ask for it again.');
  }

  // An unknown id is refused like a closed handover. What comes back is the stored object itself,
  // so callers change the world through it.
  const open = (world: HandoverWorld, id: string) => {
    const found = world.handovers.find((one) => one.id === id);
    if (found?.status !== 'AWAITING_ACCEPTANCE') {
      throw refusal(409, 'This handover is no longer open.');
    }
    return found;
  };

  const parcelOf = (world: HandoverWorld, leg: string) =>
    world.parcels.find(({ leg_id }) => leg_id === leg);

  // One handover as the caller sees it. The sender learns whether a PIN is active and until when,
  // but not its digits; the receiver gets no PIN entry here. Item ids join both ids, as in
  // "handover-1-leg-1", and `decide` and `addPhoto` match against that same form.
  const shown = (world: HandoverWorld, one: StoredHandover, caller: PartyId): HandoverRecord => ({
    handover_id: one.id,
    status: one.status,
    version: one.version,
    role: caller === one.from ? 'SENDER' : 'RECEIVER',
    sender: PARTIES[one.from],
    receiver: PARTIES[one.to],
    awaiting_sender_pin: one.status === 'AWAITING_ACCEPTANCE' && one.pin !== undefined,
    pin:
      one.pin && caller === one.from
        ? { state: isActive(one.pin) ? 'ACTIVE' : 'EXPIRED', expires_at: one.pin.expiresAt }
        : undefined,
    items: one.items.map(({ leg_id, decision, photos }) => ({
      item_id: `${one.id}-${leg_id}`,
      decision,
      applied: one.status !== 'AWAITING_ACCEPTANCE' && decision === 'RECEIVED',
      photos,
      parcel: parcelOf(world, leg_id),
    })),
  });

  const apiFor = (caller: PartyId): HandoverApi => ({
    list: () =>
      answer((world) => {
        // Newest first. The reversal works on the filtered copy and leaves the stored order alone.
        const side = (end: 'from' | 'to') =>
          world.handovers
            .filter((one) => one[end] === caller)
            .map((one) => shown(world, one, caller))
            .reverse();
        return { outgoing: side('from'), incoming: side('to') };
      }),
    candidates: () =>
      answer((world) => {
        // Parcels in an open handover aren't offered twice. After a cancellation, or when they
        // weren't received, they are offered again, since their holder and next carrier are
        // unchanged.
        const taken = new Set(
          world.handovers
            .filter(({ status }) => status === 'AWAITING_ACCEPTANCE')
            .flatMap(({ items }) => items.map(({ leg_id }) => leg_id)),
        );
        return (Object.keys(PARTIES) as PartyId[]).flatMap((to) => {
          // In a new world the rider gets one candidate, the point, with leg-1 and leg-2. Parties
          // without parcels to take are left out.
          const parcels = world.parcels.filter(
            ({ holder, next, leg_id }) => holder === caller && next === to && !taken.has(leg_id),
          );
          const { type, name } = PARTIES[to];
          return parcels.length
            ? [{ receiver_type: type, receiver_id: to, receiver_name: name, parcels }]
            : [];
        });
      }),
    start: ({ receiverId, legIds, clientRequestId }) =>
      answer((world) => {
        // A repeated request id changes nothing and still succeeds, so a retry after a lost answer
        // opens no second handover.
        if (world.handovers.some(({ requestId }) => requestId === clientRequestId)) return;
        world.handovers.push({
          id: `handover-${world.handovers.length + 1}`,
          requestId: clientRequestId,
          version: 1,
          status: 'AWAITING_ACCEPTANCE',
          from: caller,
          to: receiverId as PartyId,
          items: legIds.map((leg_id) => ({ leg_id, decision: 'PENDING', photos: [] })),
        });
      }),
    decide: (id, { version, decisions }) =>
      answer((world) => {
        const handover = open(world, id);
        // Decisions must rest on the current version: after a first `decide` with version 1 the
        // handover has version 2, and another with 1 is refused.
        if (handover.version !== version) {
          throw refusal(409, 'This handover has changed. Check it again.');
        }
        handover.version += 1;
        // An item without a decision goes back to PENDING, even if an earlier call had decided it.
        for (const item of handover.items) {
          const given = decisions.find(({ itemId }) => itemId === `${id}-${item.leg_id}`);
          item.decision = given?.decision ?? 'PENDING';
        }
        // Replaces the PIN of an earlier decision, whose digits no longer count.
        handover.pin = newPin();
        return {
          status: handover.status,
          handover_pin: handover.pin.digits,
          handover_pin_expires_at: handover.pin.expiresAt,
        };
      }),
    addPhoto: (id, itemId, photo) =>
      answer((world) => {
        const handover = open(world, id);
        const item = handover.items.find(({ leg_id }) => itemId === `${id}-${leg_id}`);
        // The size is all that this service looks at.
        item?.photos.push(`${photo.length} characters`);
        return { items: shown(world, handover, caller).items };
      }),
    confirmPin: (id, typed) =>
      answer((world) => {
        // Before any `decide` there is no PIN, so this ends in the refusal for an expired one.
        const handover = open(world, id);
        take(handover.pin, typed);
        const received = handover.items.filter(({ decision }) => decision === 'RECEIVED');
        // Only received parcels change hands. With no next carrier, they are nobody's candidates
        // afterwards.
        for (const { leg_id } of received) {
          const moved = parcelOf(world, leg_id);
          if (moved) Object.assign(moved, { holder: handover.to, next: undefined });
        }
        // With one of two items received, the handover closes as PARTIALLY_ACCEPTED.
        const all = received.length === handover.items.length;
        handover.status = all ? 'COMPLETED' : 'PARTIALLY_ACCEPTED';
        return { status: handover.status };
      }),
    cancel: (id) =>
      answer((world) => {
        open(world, id).status = 'CANCELLED';
      }),
  });

  return {
    apiFor,
    /** The customer's PIN for the order that they collect. */
    pickupPin: () =>
      answer(({ pickup }) => {
        if (pickup.collected) throw refusal(409, 'This order has been collected.');
        pickup.pin = newPin();
        return { pin: pickup.pin.digits, expires_at: pickup.pin.expiresAt };
      }),
    handOut: (typed: string) =>
      answer(({ pickup }) => {
        // Checked before the PIN is cleared. A second try with the same digits fails, as the PIN
        // is gone by then.
        take(pickup.pin, typed);
        pickup.pin = undefined;
        pickup.collected = true;
      }),
  };
}
