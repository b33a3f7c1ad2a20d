import { Button, Grid, ListGroup, Row, Section, Select } from '@vemora/ui';
import type { WorkerAreaGrant } from '../../../api/workers/workforce';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined, orDash } from '../../../desk-kit/words';
import { usePlaces } from '../usePlaces';
import type { AreaValues, ChangeProps } from './changeForm';

type Kind = AreaValues['kind'];

const ADD_LABEL: Record<Kind, string> = {
  '': 'Choose area',
  ward: 'Add ward',
  city: 'Add whole city',
};

/** Further cities and wards that the worker covers. */
export function AreasChange({
  record,
  me,
  form,
  area,
  ready,
  stamp,
  writes: { areas },
}: ChangeProps) {
  const { read, settled, cities, wardsOf } = usePlaces(me);
  const { cityId, kind, wardId } = area.values;
  const wards = wardsOf(cityId);
  const wholeCity =
    (me.admin === true || me.scope?.level === 'COUNTRY') && record.scopeLevel !== 'WARD';
  const chosen =
    (kind === 'city' && wholeCity) ||
    (kind === 'ward' && wards.some(({ value }) => value === wardId));
  const { run } = areas.with({ form: sentTogether(form, area) });
  const send = (change: { revoke: string[] } | { grant: [AreaToAdd] }) =>
    run({ ...change, ...stamp });
  const areaName = ({ country_id, city_id, ward_id, ward_name }: WorkerAreaGrant): string => {
    if (country_id) return `Country ${country_id}`;
    if (!city_id) return `Ward ${orDash(ward_name || ward_id)}`;
    return `City ${cities.find(({ value }) => value === city_id)?.label ?? city_id}`;
  };
  return (
    <Section
      title="Extra areas"
      description="A worker can cover more than one city or ward. For a Ward Manager, adding a ward here is your approval for them to cover it. A ward never opens its whole city."
    >
      <ListGroup>
        {record.areas?.map((held) => (
          <ListEntry key={held.grant_id}>
            <RecordLine
              title={joined(areaName(held), held.reason)}
              actions={
                <Button
                  variant="secondary"
                  size="sm"
                  accessibilityLabel={`Remove ${areaName(held)}`}
                  disabled={!ready}
                  onPress={() => send({ revoke: [held.grant_id] })}
                >
                  Remove
                </Button>
              }
            />
          </ListEntry>
        ))}
      </ListGroup>
      <Grid minColumnWidth={220} maxColumns={3}>
        <Select
          label="City"
          options={cities}
          {...area.choice('cityId')}
          onValueChange={(next) => area.set({ cityId: next, kind: '', wardId: '' })}
        />
        {cityId !== '' && !read.isError && (
          <Select<Kind>
            label="Area to add"
            options={[
              { value: 'ward', label: 'One ward' },
              ...(wholeCity ? [{ value: 'city' as const, label: 'Whole city' }] : []),
            ]}
            {...area.choice('kind')}
            onValueChange={(next) => area.set({ kind: next, wardId: '' })}
          />
        )}
        {kind === 'ward' && (
          <Select label="Choose area" searchable options={wards} {...area.choice('wardId')} />
        )}
      </Grid>
      <Row wrap gap={2}>
        <Button
          disabled={!ready || !settled || !chosen}
          onPress={() => send({ grant: [kind === 'ward' ? { wardId } : { cityId }] })}
        >
          {ADD_LABEL[kind]}
        </Button>
        <Outcome of={areas} untilTyped />
      </Row>
    </Section>
  );
}

type AreaToAdd = { wardId: string } | { cityId: string };
