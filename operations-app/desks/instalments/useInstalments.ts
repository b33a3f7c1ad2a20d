import { useNetworkStatus } from '@vemora/ui';
import { useEffect, useState } from 'react';
import {
  getInstalmentDetail,
  getInstalmentEvidence,
  getInstalmentQueue,
  type InstalmentDetail,
  type InstalmentEvidence,
  type InstalmentQueue,
} from '../../api/instalments/instalments';
import { ApiError } from '../../core/client';
import { errText } from '../../desk-kit/outcome/failureWords';

/** What the desk looks at. Each new one is read, also when it asks the same as the last. */
export interface InstalmentView {
  filter: string;
  reference: string;
  /** Where the page of purchases begins; the first one without. */
  after?: string;
  purchase?: { id: string; section: string; after?: string };
}

interface State {
  view: InstalmentView;
  queue?: InstalmentQueue;
  detail?: InstalmentDetail;
  failure?: string;
  evidence?: InstalmentEvidence | 'checking';
  evidenceFailure?: string;
}

const START: InstalmentView = { filter: 'attention', reference: '' };

const failureWords = (error: unknown): string =>
  error instanceof ApiError && error.status === 403
    ? 'Only platform-wide Finance staff can open these purchases.'
    : errText(error, 'Could not load. Check your connection.');

async function answerTo({
  filter,
  reference,
  after,
  purchase,
}: InstalmentView): Promise<Partial<State>> {
  try {
    return purchase
      ? { detail: await getInstalmentDetail(purchase.id, purchase.section, purchase.after) }
      : { queue: await getInstalmentQueue(filter, reference, after) };
  } catch (error) {
    return { failure: failureWords(error) };
  }
}

/** What came for one view; nothing once the desk looks at another. */
const addTo = (view: InstalmentView, came: Partial<State>) => (now: State) =>
  now.view === view ? { ...now, ...came } : now;

/**
 * The purchases, or the open one, as the service has them now. Nothing is kept: what comes when the worker
 * has moved on is dropped.
 */
export function useInstalments() {
  const [state, setState] = useState<State>({ view: START });
  const { view, queue, detail, failure, evidence } = state;
  const add = (came: Partial<State>) => setState(addTo(view, came));

  useEffect(() => {
    answerTo(view).then((came) => setState(addTo(view, came)));
  }, [view]);

  const { online } = useNetworkStatus();
  useEffect(() => {
    // What failed without a connection is read once there is one again.
    if (online) setState((now) => (now.failure ? { view: { ...now.view } } : now));
  }, [online]);

  return {
    ...state,
    loading: !queue && !detail && !failure,
    show: (next: InstalmentView) => setState({ view: next }),
    /** @param keeps What is still said of a failed check afterwards. */
    readAgain: (keeps: 'failure' | 'nothing') =>
      setState((now) => ({
        view: { ...now.view },
        evidenceFailure: keeps === 'failure' ? now.evidenceFailure : undefined,
      })),
    checkEvidence: async (purchaseId: string) => {
      if (evidence === 'checking') return;
      add({ evidence: 'checking', evidenceFailure: undefined });
      try {
        add({ evidence: await getInstalmentEvidence(purchaseId) });
      } catch (error) {
        add({ evidence: undefined, evidenceFailure: failureWords(error) });
      }
    },
  };
}
