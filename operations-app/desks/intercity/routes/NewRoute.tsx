import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Section, Select } from '@vemora/ui';
import { createIntercityRoute } from '../../../api/intercity/intercityRoutes';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { allCities } from '../queries';

/**
 * Adds one direction between two cities.
 * @param reason Goes with every change on the tab.
 */
export function NewRoute({ reason }: { reason: Reason }) {
  const form = useForm(
    { from: '', to: '' },
    { kinds: { from: needed(), to: needed() }, once: true },
  );
  const { from, to } = form.values;
  const cities = useQuery(allCities);
  const options = (cities.data ?? []).map(({ city_id, name }) => ({ value: city_id, label: name }));
  const add = useWrite({
    form: sentTogether(form, reason),
    send: () =>
      createIntercityRoute({
        originCityId: form.toSend('from'),
        destinationCityId: form.toSend('to'),
        reason: reason.trimmed,
      }),
    done: 'Route added.',
    failed: 'The change was not saved.',
    refresh: ['intercity-routes'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Section
        title="Add a route Vemora supports"
        description="A route is one direction. Add the return direction as its own route."
      >
        <FailedReadNotice compact of={cities} title="Couldn't load the cities" />
        <SendForm of={add} label="Add route" ready={from !== to}>
          <Grid minColumnWidth={220} maxColumns={2} gap={2}>
            <Select label="From" options={options} {...form.choice('from')} />
            <Select label="To" options={options} {...form.choice('to')} />
          </Grid>
          <ReasonField of={reason} label="Reason (recorded with every change on this screen)" />
        </SendForm>
      </Section>
    </Card>
  );
}
