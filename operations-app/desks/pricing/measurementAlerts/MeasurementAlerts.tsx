import { Button, Card, Grid, Section, Select, Stack, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import {
  assignMeasurementAlert,
  type MeasurementAlert,
  type MeasurementAlertFilters,
  resolveMeasurementAlert,
} from '../../../api/pricing/measurements';
import type { StillSo } from '../../../api/request';
import { recordId } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { StateLine } from '../../../desk-kit/layout/StateLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { measurementAlerts } from '../queries';
import { alertWords, subjectOf } from './measurementWords';
import type { MeasurementTarget } from './PlatformMeasurementForm';

const CAPTION =
  "Products without a weight or packed size. Checkout never stops for them: a missing value is filled from comparable listings, then the platform value for the product, then the subcategory or category default; if none exists the city's fallback weight fee is charged and the order is flagged. Platform values never overwrite the merchant's own. Your values are final once the City Manager approves them.";

const NO_FILTERS: MeasurementAlertFilters = { cityId: '', q: '', field: '', status: '' };

const FIELDS = [
  { value: '', label: 'Any' },
  { value: 'weight', label: 'Weight' },
  { value: 'dimensions', label: 'Dimensions' },
] as const;

const STATUSES = [
  { value: '', label: 'Open' },
  { value: 'RESOLVED', label: 'Resolved' },
  { value: 'ALL', label: 'All' },
] as const;

interface Step {
  alert: MeasurementAlert;
  send: (alertId: string, still: StillSo) => Promise<unknown>;
}

type OnMeasure = (about: Partial<MeasurementTarget>) => void;

/** The alerts with their filters. */
export function MeasurementAlerts({ onMeasure }: { onMeasure: OnMeasure }) {
  const filters = useForm(NO_FILTERS, { kinds: { cityId: recordId } });
  const wanted = measurementAlerts({ ...filters.values, q: filters.values.q.trim() });
  const alerts = useRead(wanted);
  const work = useWrite({
    done: savedOrSubmitted(),
    of: ({ alert }: Step) => ({ id: alert.alert_id, name: subjectOf(alert) }),
    restsOn: asSeen(wanted, (list, { alert }: Step) => {
      const now = list.find(({ alert_id }) => alert_id === alert.alert_id);
      return now && { status: now.status, assigned_to: now.assigned_to };
    }),
    send: ({ alert, send }: Step, { still }: Sending<StillSo>) => send(alert.alert_id, still),
    refresh: ['measurement-alerts'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  return (
    <>
      <Card>
        <Section title="Delivery measurements" description={CAPTION}>
          <Grid minColumnWidth={150} gap={2} style={styles.filters}>
            <TextInput label="City id" autoCapitalize="none" {...filters.field('cityId')} />
            <TextInput
              label="Product, category or merchant id"
              autoCapitalize="none"
              autoCorrect={false}
              {...filters.field('q')}
            />
            <Select label="Missing" options={FIELDS} {...filters.choice('field')} />
            <Select label="Status" options={STATUSES} {...filters.choice('status')} />
          </Grid>
        </Section>
      </Card>
      <Card>
        <Stack gap={3}>
          <DeskRead of={alerts} compact errorTitle="Could not load the alerts.">
            {(list) => (
              <RecordList plain of={list} rowKey="alert_id" empty={{ title: 'No alerts.' }}>
                {(alert) => (
                  <>
                    <Alert of={alert} work={work} onMeasure={onMeasure} />
                    <Outcome of={work} about={alert.alert_id} />
                  </>
                )}
              </RecordList>
            )}
          </DeskRead>
        </Stack>
      </Card>
    </>
  );
}

interface AlertProps {
  of: MeasurementAlert;
  work: Write<unknown, Step>;
  onMeasure: OnMeasure;
}

function Alert({ of: alert, work, onMeasure }: AlertProps) {
  const { status, product_id, category_id, city_id } = alert;
  const open = status !== 'RESOLVED';
  return (
    <StateLine
      state={status}
      tone={open ? 'warning' : 'healthy'}
      actions={
        <>
          {open && (
            <Button
              size="sm"
              variant="secondary"
              disabled={work.busy}
              onPress={() => work.run({ alert, send: assignMeasurementAlert })}
            >
              Take it
            </Button>
          )}
          {product_id && (
            <Button
              size="sm"
              variant="secondary"
              onPress={() =>
                onMeasure({ scope: 'PRODUCT', targetId: product_id, cityId: city_id ?? '' })
              }
            >
              Set values
            </Button>
          )}
          {!product_id && category_id && (
            <Button
              size="sm"
              variant="secondary"
              onPress={() => onMeasure({ scope: 'SUBCATEGORY', targetId: category_id })}
            >
              Set default
            </Button>
          )}
          {open && (
            <Button
              size="sm"
              variant="secondary"
              disabled={work.busy}
              onPress={() => work.run({ alert, send: resolveMeasurementAlert })}
            >
              Resolve
            </Button>
          )}
        </>
      }
    >
      {alertWords(alert)}
    </StateLine>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  filters: { alignItems: 'flex-end' },
});
