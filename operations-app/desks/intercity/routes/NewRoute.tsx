import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import { createIntercityRoute } from '../../../api/intercity/intercityRoutes';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { Form } from '../../../desk-kit/form/useForm';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { allCities } from '../queries';

interface Props {
  form: Form<{ from: string; to: string; reason: string }, object>;
}

/** Adds one direction between two cities. */
export function NewRoute({ form }: Props) {
  const { from, to, reason } = form.values;
  const cities = useQuery(allCities);
  const options = (cities.data ?? []).map(({ city_id, name }) => ({ value: city_id, label: name }));
  const add = useWrite({
    send: () =>
      createIntercityRoute({
        originCityId: from,
        destinationCityId: to,
        reason: reason.trim(),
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
        <SendForm
          of={add}
          label="Add route"
          ready={from !== '' && to !== '' && from !== to && isLongEnough(reason, 3)}
          onSend={async () => {
            if (await add.run()) form.reset();
          }}
        >
          <Grid minColumnWidth={220} maxColumns={2} gap={2}>
            <Select label="From" options={options} {...form.choice('from')} />
            <Select label="To" options={options} {...form.choice('to')} />
          </Grid>
          <TextInput
            label="Reason (recorded with every change on this screen)"
            {...form.field('reason')}
          />
        </SendForm>
      </Section>
    </Card>
  );
}
