import { Screen } from '@vemora/ui';
import { useState } from 'react';
import { RoleCard } from '../../desk-kit/cards/RoleCard';
import { kampalaPeriod, validRange } from '../../desk-kit/days';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { GrowthFigures } from './GrowthFigures';
import { LONGEST_PERIOD, PeriodChoice } from './PeriodChoice';
import { customerGrowth } from './queries';
import { WardGrowth } from './WardGrowth';
import type { WardFilter } from './wardFilter';

/** How many customers the worker's wards win, ward by ward. */
export function CustomerGrowth() {
  const { params, change } = usePlace('CustomerGrowth');
  const [lastDays] = useState(() => kampalaPeriod(30));
  const { from = '', to = '' } = params;
  const period = validRange(from, to, LONGEST_PERIOD) ? { from, to } : lastDays;
  const read = useRead(customerGrowth(period));
  // Kept here, since the figures go with every failed reading and every other period.
  const [filter, setFilter] = useState<WardFilter>({ search: '' });
  return (
    <Screen title="Customer Growth" subtitle="Customer growth across your wards, ward by ward">
      {/* Without a role in the answer it is the worker's own. */}
      <RoleCard role={(!read.isError && read.data?.role) || undefined} />
      <PeriodChoice
        value={period}
        onChange={(next) => {
          change(next);
          setFilter(({ managersOf: _, ...kept }) => kept);
        }}
      />
      <DeskRead of={read} compact errorTitle="Couldn't load customer growth" skeleton="tiles">
        {(desk) => (
          <>
            <GrowthFigures of={desk} />
            <WardGrowth wards={desk.wards} filter={filter} onFilter={setFilter} />
          </>
        )}
      </DeskRead>
    </Screen>
  );
}
