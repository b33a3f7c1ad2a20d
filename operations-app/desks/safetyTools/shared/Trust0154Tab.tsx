import { Stack } from '@vemora/ui';
import { useState } from 'react';
import { amount, type Kind, whole, yesNo } from '../../../desk-kit/form/kinds';
import type { Place } from '../../../desk-kit/place/usePlace';
import { useOwnPlace } from '../../../desk-kit/read/useQueue';
import { ToolCard, type ToolCardData, ToolResult } from '../../../desk-kit/tools/ToolCard';
import { useTools } from '../../../desk-kit/tools/useTools';
import { DISPUTE_CASE_VIEWS } from '../cases/caseTools';
import { DisputeCases } from '../cases/DisputeCases';
import { RefundDecisions } from '../cases/RefundDecisions';
import { REFUND_DECISION_VIEWS } from '../cases/refundTools';
import { ENFORCEMENT_TOOLS } from '../merchants/enforcementTools';
import { RATING_TOOLS } from '../merchants/ratingTools';
import { VERIFICATION_TOOLS } from '../merchants/verificationTools';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0154 = [
  { key: 'dispute-cases', label: 'Dispute cases' },
  { key: 'refund-decisions', label: 'Refund decisions' },
  { key: 'verification-checks', label: 'Verification checks' },
  { key: 'enforcement', label: 'Enforcement' },
  { key: 'ratings', label: 'Ratings' },
] as const;

const CARDS = new Map<string, ToolCardData[]>([
  ['verification-checks', VERIFICATION_TOOLS],
  ['enforcement', ENFORCEMENT_TOOLS],
  ['ratings', RATING_TOOLS],
]);

/** What stands between commas; an empty piece stays, for the service to refuse. */
const pieces: Kind<string[]> = {
  read: (text) => text.split(',').map((piece) => piece.trim()),
  says: '',
};

const KINDS = {
  ver: whole,
  wmin: amount,
  wmax: amount,
  wresp: amount,
  vlist: pieces,
  vapp: yesNo,
  pr: whole,
  pe: whole,
  pd: whole,
};

/**
 * Notes, reasons and messages, and whatever else only some decisions take: they would go out with the next one unread.
 * Ids, steps and rules stay.
 */
const ONCE = [
  ...['note', 'party', 'team', 'owner', 'res', 'from', 'to'],
  ...['rnote', 'onote', 'chn'],
  ...['vsev', 'vdesc', 'vlist'],
  ...['vaction', 'vmr', 'vfix', 'vexp', 'vapp', 'vreason'],
  ...['aon', 'apr', 'apto', 'rvr', 'rvn'],
];

/** Where the worker is among the cases and refunds. */
interface Params {
  cases?: string;
  caseId?: string;
  refunds?: string;
}

interface Props {
  /** Draws nothing for the tabs of other modules, but keeps what was typed. */
  tab: string;
  /** Only the complaints about this order. */
  foodOrderId?: string;
  /** Shows this one case, without the queue. */
  initialCaseId?: string;
  /** The screen's address, where it names what is open in here. */
  place?: Place<Params>;
}

export function Trust0154Tab({ tab, foodOrderId, initialCaseId = '', place }: Props) {
  const tools = useTools({ ids: 't154-', kinds: KINDS, once: ONCE });
  const ownPlace = useOwnPlace<Params>({ caseId: initialCaseId });
  const { params, change, open } = place ?? ownPlace;
  const [detailed, setDetailed] = useState(false);

  if (!TABS_0154.some(({ key }) => key === tab)) return null;
  return (
    <Stack>
      {tab === 'dispute-cases' && (
        <DisputeCases
          of={tools}
          view={DISPUTE_CASE_VIEWS.find((view) => view === params.cases) ?? 'new'}
          onView={(cases) => change({ cases, caseId: undefined })}
          caseId={params.caseId ?? ''}
          onOpen={(caseId) => open({ caseId })}
          detailed={detailed}
          onDetailed={setDetailed}
          foodOrderId={foodOrderId}
          single={initialCaseId !== ''}
        />
      )}
      {tab === 'refund-decisions' && (
        <RefundDecisions
          of={tools}
          view={REFUND_DECISION_VIEWS.find((view) => view === params.refunds) ?? 'rejected'}
          onView={(refunds) => change({ refunds })}
        />
      )}
      {CARDS.get(tab)?.map((card) => (
        <ToolCard key={card.title} of={tools} {...card} />
      ))}
      <ToolResult of={tools} />
    </Stack>
  );
}
