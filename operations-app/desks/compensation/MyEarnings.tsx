import { Grid, Screen, TextInput } from '@vemora/ui';
import { RoleCard } from '../../desk-kit/cards/RoleCard';
import { day } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { MyPayroll } from '../payroll/shared/MyPayroll';
import { EarningsOfPeriod } from './earnings/EarningsOfPeriod';
import { myCompensation } from './queries';

/** What the signed-in worker earned, as it comes in. */
export function MyEarnings() {
  const { params, change } = usePlace('MyEarnings');
  const period = useForm(
    { from: params.from ?? '', to: params.to ?? '' },
    { kinds: { from: day, to: day } },
  );
  const field = (name: keyof typeof period.values) => ({
    ...period.field(name),
    onChangeText: (typed: string) => {
      const text = typed.trim();
      period.set({ [name]: text });
      change({ [name]: text || undefined });
    },
  });
  const read = useRead(myCompensation(period.values));
  return (
    <Screen
      title="My earnings"
      subtitle="What you earned, live: each share appears the moment Vemora earns the revenue"
    >
      <RoleCard />
      <Grid minColumnWidth={150} maxColumns={4}>
        <TextInput label="From (YYYY-MM-DD)" testID="earn-from" {...field('from')} />
        <TextInput label="To (YYYY-MM-DD)" testID="earn-to" {...field('to')} />
      </Grid>
      <DeskRead of={read} compact errorTitle="Couldn't load your earnings">
        {(earnings) => <EarningsOfPeriod of={earnings} />}
      </DeskRead>
      <MyPayroll />
    </Screen>
  );
}
