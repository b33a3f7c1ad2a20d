import { createContext, useContext, useState } from 'react';
import { type C2cWriteRequest, sendC2cWrite } from '../../../api/personalSales/personalSales';
import type { StillSo } from '../../../api/request';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { messageOr } from '../../../desk-kit/write/failureWords';
import type { WriteOutcome } from '../../../desk-kit/write/outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

type Rests = AsSeen<StillSo, unknown>;

interface SalesRequest extends C2cWriteRequest {
  /** What it rests on, where that isn't the open record. */
  restsOn?: Rests;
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
  /**
   * Says whether it went through.
   * @param form The fields that go out with it.
   */
  send: (request: MakeRequest, from?: string, form?: SentForm) => Promise<boolean>;
}

/**
 * @param place The view and record that are open: reason and outcome go when the worker turns to others.
 * @param ready What is decided on has been read.
 * @param openRecord The record that is open, as its list has it.
 */
export function useSalesWorkAt(place: string, ready: boolean, openRecord?: Rests): SalesWork {
  const [typed, setTyped] = useState({ text: '' });
  const [sentBy, setSentBy] = useState<string>();
  const [left, setLeft] = useState({ place, turn: 0 });
  const write = useWrite<unknown, MakeRequest, StillSo>({
    restsOn: (request) => request().restsOn ?? openRecord,
    send: async (request, { still }) => sendC2cWrite(request(), still),
    done: (_, request) => request().done ?? 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['c2c-ops'],
    refreshAlways: true,
  });
  const { busy, outcome } = write;
  if (left.place !== place) {
    // What still runs is told wherever the worker is by then.
    setLeft({ place, turn: outcome?.text ? outcome.turn : left.turn });
    setTyped({ text: '' });
  }

  const send = async (request: MakeRequest, from?: string, form?: SentForm) => {
    if (busy || !ready) return false;
    setSentBy(from);
    const { run } = form ? write.with({ form }) : write;
    if (!(await run(request))) return false;
    // Not what was typed meanwhile.
    setTyped((now) => (now === typed ? { text: '' } : now));
    return true;
  };

  return {
    reason: typed.text,
    changeReason: (text) => setTyped({ text }),
    hasReason: isLongEnough(typed.text, 5),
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
