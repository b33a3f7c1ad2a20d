import { createContext, useContext } from 'react';
import { type C2cWriteRequest, sendC2cWrite } from '../../../api/personalSales/personalSales';
import type { StillSo } from '../../../api/request';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import type { Fields } from '../../../desk-kit/form/fields';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { RecordOf } from '../../../desk-kit/typing/recordOf';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';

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
  reasonField: ReturnType<Fields<{ reason: string }, object>['field']>;
  /** It is long enough for those decisions that ask for one. */
  hasReason: boolean;
  /** The reason as it goes out with every decision. */
  why: SentForm;
  write: Write<unknown, MakeRequest>;
  /** No decision can go out now: a write runs, or what it would rest on isn't there. */
  held: boolean;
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
 * @param place The view and record that are open: the reason goes when the worker turns to others.
 * @param ready What is decided on has been read.
 * @param openRecord The record that is open, as its list has it.
 */
export function useSalesWorkAt(
  place: { id: string; name?: string },
  ready: boolean,
  openRecord?: Rests,
): SalesWork {
  const typed = useForm({ reason: '' }, { of: place, once: true });
  const { reason } = typed.values;
  const why = asAtPress(typed);
  const write = useWrite<unknown, MakeRequest, StillSo>({
    form: () => why,
    of: (request) => made(request)?.of ?? place,
    restsOn: (request) => made(request)?.restsOn ?? openRecord ?? null,
    send: async (request, { still }) => sendC2cWrite(request(), still),
    done: (_, request) => request().done ?? 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['c2c-ops'],
    refreshAlways: true,
  });
  return {
    reason,
    reasonField: typed.field('reason'),
    hasReason: isLongEnough(reason, LEAST_REASON),
    why,
    write,
    held: write.busy || !ready,
  };
}

export const SalesWorkContext = createContext<SalesWork | undefined>(undefined);

export function useSalesWork(): SalesWork {
  const work = useContext(SalesWorkContext);
  if (!work) throw new Error('Decisions on personal sales need their desk around them.');
  return work;
}
