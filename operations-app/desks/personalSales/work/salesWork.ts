import { createContext, useContext, useState } from 'react';
import { type C2cWriteRequest, sendC2cWrite } from '../../../api/personalSales/personalSales';
import type { StillSo } from '../../../api/request';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import type { WriteOutcome } from '../../../desk-kit/outcome/outcome';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { RecordOf } from '../../../desk-kit/typing/recordOf';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';

export const LEAST_REASON = 5;

type Rests = AsSeen<StillSo, unknown>;

interface SalesRequest extends C2cWriteRequest {
  /** What it rests on, where that isn't the open record. */
  restsOn?: Rests;
  /** The record that it is for, where that isn't the open one. */
  of?: RecordOf;
}

/** Made when it is sent, so that an id that can't stand in a path fails there. */
export type MakeRequest = () => SalesRequest;

/** The one reason field and the one write of the whole desk. */
export interface SalesWork {
  /** As typed. */
  reason: string;
  changeReason: (text: string) => void;
  /** It is long enough for those decisions that ask for one. */
  hasReason: boolean;
  /** A write is on its way. */
  busy: boolean;
  /** No decision can go out now: a write runs, or what it would rest on isn't there. */
  held: boolean;
  outcome?: WriteOutcome;
  /** Which form or group of buttons sent the latest write, if it was one. */
  sentBy?: string;
  /** @param form The fields that go out with it. */
  send: (request: MakeRequest, from?: string, form?: SentForm) => void;
}

const made = (make: MakeRequest): SalesRequest | undefined => {
  try {
    return make();
  } catch {
    // It says why when it is sent.
    return undefined;
  }
};

/**
 * @param place The view and record that are open: reason and outcome go when the worker turns to others.
 * @param ready What is decided on has been read.
 * @param openRecord The record that is open, as its list has it.
 */
export function useSalesWorkAt(
  place: { id: string; name?: string },
  ready: boolean,
  openRecord?: Rests,
): SalesWork {
  const typed = useForm({ reason: '' }, { of: place, once: true, isGivenBack: false });
  const { reason } = typed.values;
  const [sentBy, setSentBy] = useState<string>();
  const [left, setLeft] = useState({ place: place.id, turn: 0 });
  const write = useWrite<unknown, MakeRequest, StillSo>({
    of: place,
    restsOn: (request) => made(request)?.restsOn ?? openRecord ?? null,
    send: async (request, { still }) => sendC2cWrite(request(), still),
    done: (_, request) => request().done ?? 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['c2c-ops'],
    refreshAlways: true,
  });
  const { busy, outcome } = write;
  if (left.place !== place.id) {
    // What still runs is told wherever the worker is by then.
    setLeft({ place: place.id, turn: outcome?.text ? outcome.turn : left.turn });
  }

  const send = (request: MakeRequest, from?: string, form?: SentForm) => {
    if (busy || !ready) return;
    setSentBy(from);
    const { body = {}, of } = made(request) ?? {};
    // Some requests have no reason: then it stays for the one that it was typed for.
    const why = 'reason' in body || 'note' in body ? typed : { ...typed, sent: () => {} };
    write.with({ form: form ? sentTogether(why, form) : why, of }).run(request);
  };

  return {
    reason,
    changeReason: (text) => typed.set({ reason: text }),
    hasReason: isLongEnough(reason, LEAST_REASON),
    busy,
    held: busy || !ready,
    outcome: outcome && outcome.turn > left.turn ? outcome : undefined,
    sentBy,
    send,
  };
}

export const SalesWorkContext = createContext<SalesWork | undefined>(undefined);

export function useSalesWork(): SalesWork {
  const work = useContext(SalesWorkContext);
  if (!work) throw new Error('Decisions on personal sales need their desk around them.');
  return work;
}
