import {
  Button,
  Card,
  Grid,
  Row,
  Section,
  Select,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import {
  type CityDelegation,
  delegateAssignedCityWork,
  delegateCityWork,
  revokeAssignedCityDelegation,
  revokeCityDelegation,
} from '../../../api/pricing/cityDelegations';
import type { StillSo } from '../../../api/request';
import { needed, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { commaList } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { cityDelegations, type PricedCity } from '../queries';
import { CITY_FIRST } from '../shared/useTypedCity';
import { delegationWords } from './approvalWords';

const CITY_APPROVAL_MODULES = [
  'DELIVERY_RATES',
  'PRICE_BANDS',
  'PUDO_HANDLING_FEES',
  'VEHICLE_CAPACITY',
  'MEASUREMENTS',
  'MEASUREMENT_ALERTS',
  'PUDO_CLASSIFICATION',
  'SERVICE_AVAILABILITY',
  'DELIVERY_PARTNER_CONFIG',
];

const PASSING_ON = [
  { value: 'no', label: 'No' },
  { value: 'yes', label: 'Yes (never approval)' },
] as const;

const NEW_WORK = {
  officerId: '',
  modules: 'PRICE_BANDS',
  task: '',
  instructions: '',
  dueAt: '',
  passesOn: 'no' as (typeof PASSING_ON)[number]['value'],
};

interface Change {
  delegation: CityDelegation;
  /** Who takes the work over, if anybody does. */
  reassignTo?: string;
}

interface Props {
  city: PricedCity;
  /** The city for which work is given away. */
  typedId: string;
}

/** Which officers look after which settings of the city. */
export function DelegatedWork({ city, typedId }: Props) {
  const delegations = useRead(cityDelegations(city));
  const work = useForm(NEW_WORK, {
    kinds: { officerId: needed(recordId) },
    // The task, its instructions and its date aren't for the next officer.
    once: true,
    stays: ['officerId', 'modules'],
    goesWith: typedId,
  });
  const { officerId: worker } = work.values;
  // One for all delegations: whoever takes over one often takes more.
  const next = useForm({ officerId: '' }, { kinds: { officerId: recordId } });
  const delegate = useWrite({
    form: work,
    of: () => ({ id: `${typedId} ${worker}`, name: worker }),
    done: 'The work is delegated.',
    send: () => {
      const { modules, dueAt, passesOn, ...texts } = work.values;
      const given = {
        ...texts,
        cityId: typedId,
        modules: commaList(modules),
        dueAt: dueAt || undefined,
        mayDelegate: passesOn === 'yes',
      };
      return (city.assigned ? delegateAssignedCityWork : delegateCityWork)(given);
    },
    refresh: ['city-delegations'],
  });
  const revoke = useWrite({
    of: ({ delegation }) => ({ id: delegation.delegation_id, name: delegation.officer_id }),
    done: (_, { reassignTo }) =>
      reassignTo ? 'The work is reassigned.' : 'The delegation is revoked.',
    restsOn: asSeen(cityDelegations(city), (list, { delegation }: Change) =>
      list.find(({ delegation_id }) => delegation_id === delegation.delegation_id),
    ),
    send: ({ delegation, reassignTo }: Change, { still }: Sending<StillSo>) =>
      (city.assigned ? revokeAssignedCityDelegation : revokeCityDelegation)(
        delegation.delegation_id,
        reassignTo,
        still,
      ),
    refresh: ['city-delegations'],
    refreshAlways: true,
  });
  const handOver = revoke.with({ form: next });
  const busy = delegate.busy || revoke.busy;

  const changesOf = (delegation: CityDelegation) => {
    const { officerId } = next.values;
    const held = busy || !officerId.trim();
    const reassign = () => handOver.run({ delegation, reassignTo: officerId });
    return (
      <SendOnEnter onSend={held ? undefined : reassign}>
        <Row wrap gap={2} align="flex-end">
          <Button
            size="sm"
            variant="secondary"
            style={styles.besideField}
            disabled={busy}
            onPress={() => revoke.run({ delegation })}
          >
            Revoke
          </Button>
          <View style={styles.officer}>
            <TextInput
              label="Reassign to (officer id)"
              autoCapitalize="none"
              {...next.field('officerId')}
            />
          </View>
          <Button
            size="sm"
            variant="secondary"
            style={styles.besideField}
            disabled={held}
            onPress={reassign}
          >
            Reassign
          </Button>
        </Row>
      </SendOnEnter>
    );
  };

  return (
    <Card>
      <Section title="Delegated work">
        <DeskRead of={delegations} compact errorTitle="Could not load the delegated work.">
          {(list) => (
            <RecordList plain of={list} rowKey="delegation_id" empty="No work is delegated.">
              {(delegation) => (
                <Stack gap={2}>
                  <ThemedText>{delegationWords(delegation)}</ThemedText>
                  {!delegation.revoked_at && changesOf(delegation)}
                  <Outcome of={revoke} about={delegation.delegation_id} />
                </Stack>
              )}
            </RecordList>
          )}
        </DeskRead>
        <ThemedText variant="bodySmall" tone="muted">
          {`Modules: ${CITY_APPROVAL_MODULES.join(', ')}`}
        </ThemedText>
        <SendForm
          of={{ ...delegate, busy }}
          label="Delegate"
          ready={typedId !== ''}
          beside={typedId === '' && <Note>{CITY_FIRST}</Note>}
        >
          <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
            <TextInput
              label="Officer id (same city)"
              autoCapitalize="none"
              {...work.field('officerId')}
            />
            <TextInput label="Modules (comma separated)" {...work.field('modules')} />
            <TextInput label="Task" {...work.field('task')} />
            <TextInput label="Instructions" {...work.field('instructions')} />
            <TextInput label="Due date (YYYY-MM-DD, optional)" {...work.field('dueAt')} />
            <Select label="May pass work on" options={PASSING_ON} {...work.choice('passesOn')} />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  officer: { flexGrow: 1, flexBasis: 150, maxWidth: 280 },
  besideField: { alignSelf: 'flex-end' },
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
