/*
 * Shows the partner money cards over one small service that can be put into different standings,
 * modes and withdrawal outcomes. A new standing, or the button, replaces the service and gives it
 * a new round number. That number is the key of the cards, so they mount again and read afresh.
 * Mode and withdrawal outcome leave the service in place: the mode changes props of the first
 * card, the outcome is told to the service.
 */
import { useState } from 'react';
import { Button } from '../../src/components/Button';
import { ChoiceButtons } from '../../src/components/ChoiceButtons';
import { Row, Stack } from '../../src/layout/Arrange';
import { type Fate, partnerService } from '../../src/testing/partnerService';
import { BdpInviteEarnCard } from '../../src/wallet/partner/BdpInviteEarnCard';
import { PartnerBdpEntry } from '../../src/wallet/partner/PartnerBdpEntry';
import { PartnerReferralsCard } from '../../src/wallet/partner/PartnerReferralsCard';
import { RequestPayoutCard } from '../../src/wallet/RequestPayoutCard';
import { Example } from '../Example';
import { usePageChoice } from '../pageChoice';
import { nothing } from '../samples';

const BASE = '/operations/business-development-partner';
const ENTRY_BASE = '/invite-earn/bdp';

const choices = (labels: Record<string, string>) =>
  Object.entries(labels).map(([value, label]) => ({ value, label }));

const STANDINGS = choices({
  ACTIVE: 'Active partner',
  NONE: 'Never applied',
  PENDING_REVIEW: 'In review',
  REJECTED: 'Rejected',
  SUSPENDED: 'Suspended',
});
const MODES = choices({
  plain: 'Plain',
  money: 'Money only',
  agent: 'Agent',
  agentMoney: 'Agent, money only',
});
/**
 * Typed by hand and not made by `choices`, which would widen `value` to string while setFate needs
 * a Fate.
 */
const FATES: { value: Fate; label: string }[] = [
  { value: 'answered', label: 'The next withdrawal is answered' },
  { value: 'answer lost', label: 'its answer gets lost' },
  { value: 'request lost', label: 'it never arrives' },
  { value: 'refused', label: 'it is refused' },
];

/**
 * Kept outside the component so that no two services share a number, even after the page has been
 * left and opened again.
 */
let rounds = 0;

/**
 * Both request functions come from the same service under different base paths, so all the cards
 * work on one partner.
 */
const start = (standing: string) => {
  // 'NONE' is a value for the buttons; the service takes null for a partner without a standing.
  const service = partnerService(standing === 'NONE' ? null : standing);
  rounds += 1;
  return {
    ...service,
    round: rounds,
    request: service.requestUnder(BASE),
    entryRequest: service.requestUnder(ENTRY_BASE),
  };
};

/** What partners who earn through the marketplace see of their money, over one small service. */
export function Wallets() {
  const [standing, chooseStanding] = usePageChoice('standing', 'ACTIVE');
  const [mode, chooseMode] = usePageChoice('mode', 'plain');
  const [fate, setFate] = useState<Fate>('answered');
  // The function form runs `start` on mounting; a direct call would build a service and count a
  // round on each render.
  const [service, setService] = useState(() => start(standing));
  // The outcome goes back to 'answered' because the new service has not been told of another.
  // `next` is used throughout, since `standing` still holds the old value during this call.
  // Starting over with the same standing still remounts the cards, as the round differs.
  const startOver = (next: string) => {
    chooseStanding(next);
    setFate('answered');
    setService(start(next));
  };
  // Covers 'agent' and 'agentMoney'; the latter also counts as money only, so it sets both props
  // of the card.
  const isAgent = mode.startsWith('agent');
  return (
    <Stack>
      <ChoiceButtons
        label="Standing"
        options={STANDINGS}
        value={standing}
        onValueChange={startOver}
      />
      <ChoiceButtons label="Mode" options={MODES} value={mode} onValueChange={chooseMode} />
      <ChoiceButtons
        label="Withdrawals"
        options={FATES}
        value={fate}
        onValueChange={(next) => {
          // The state just marks the button; the call after it is what makes the service act on
          // the choice.
          setFate(next);
          service.next(next);
        }}
      />
      <Row>
        <Button variant="secondary" size="sm" icon="refresh" onPress={() => startOver(standing)}>
          Start over
        </Button>
      </Row>
      <Stack key={service.round}>
        <Example title="A referral partner's home" width={560}>
          <BdpInviteEarnCard
            apiFetch={service.request}
            base={BASE}
            agentMode={isAgent}
            moneyOnly={mode === 'money' || mode === 'agentMoney'}
            onOpenMoney={isAgent ? nothing : undefined}
          />
        </Example>
        <Example title="The same money with room, and with a choice of payout options">
          <RequestPayoutCard
            api={service.payoutApi}
            onOpenAccounts={nothing}
            testID="wide-payout"
          />
        </Example>
        <Example title="The home behind a row" width={560}>
          <PartnerBdpEntry apiFetch={service.entryRequest} />
        </Example>
        <Example title="Another partner's invite code" width={560}>
          <PartnerReferralsCard fetchJson={service.request} base={BASE} />
        </Example>
      </Stack>
    </Stack>
  );
}
