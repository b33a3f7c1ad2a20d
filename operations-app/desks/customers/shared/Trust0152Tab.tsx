import { Stack } from '@vemora/ui';
import type { ReactElement } from 'react';
import { availabilityOverview, giftOrders, rewardChecks, rewardsPrograms } from '../queries';
import { AnswerCard } from '../rewards/AnswerCard';
import { GrantPoints } from '../rewards/GrantPoints';
import { NewProgram } from '../rewards/NewProgram';
import { OrderLookup } from '../rewards/OrderLookup';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0152 = [
  { key: 'points', label: 'Points' },
  { key: 'availability', label: 'Availability' },
  { key: 'gifts', label: 'Gift orders' },
  { key: 'order-lookup', label: 'Order lookup' },
] as const;

const CONTENT: Record<(typeof TABS_0152)[number]['key'], ReactElement> = {
  points: (
    <Stack gap={3}>
      <NewProgram />
      <GrantPoints />
      <AnswerCard
        title="Programmes"
        read={rewardsPrograms}
        failed="Could not load the programmes."
      />
      <AnswerCard
        title="Ledger checks"
        read={rewardChecks}
        failed="Could not load the ledger checks."
      />
    </Stack>
  ),
  availability: (
    <AnswerCard read={availabilityOverview} failed="Could not load the availability." />
  ),
  gifts: <AnswerCard read={giftOrders} failed="Could not load the gift orders." />,
  'order-lookup': <OrderLookup />,
};

/** Draws nothing for the tabs of other modules. */
export const Trust0152Tab = ({ tab }: { tab: string }) =>
  new Map<string, ReactElement>(Object.entries(CONTENT)).get(tab) ?? null;
