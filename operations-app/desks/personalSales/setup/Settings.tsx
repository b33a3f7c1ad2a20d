import { Card, Grid, InlineAlert, Stack, TextInput } from '@vemora/ui';
import type { C2cSettingsRecord } from '../../../api/personalSales/personalSalesSetup';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { storedValue } from '../../../desk-kit/tools/storedRecord';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { salesView } from '../queries';
import { orDash } from '../salesWords';
import { SalesForm } from '../work/SalesForm';
import { SETTING_NAMES, SETTINGS, type SettingName, settingsChange } from './settingsForm';

const byName = <Value,>(make: (name: SettingName) => Value) =>
  Object.fromEntries(SETTING_NAMES.map((name) => [name, make(name)])) as Record<SettingName, Value>;

const NOTHING_TYPED = byName(() => '');
const KINDS = byName((name) => SETTINGS[name].kind);

function linesOf(now: NonNullable<C2cSettingsRecord['settings']>): string[] {
  const reminders = now.collection_reminder_days_before ?? [];
  return [
    joined(
      `Version ${orDash(now.version)}`,
      `confirm availability every ${orDash(now.confirmation_interval_days)} days`,
      `photos ${orDash(now.photo_min)}–${orDash(now.photo_max)}`,
      `conditions ${now.allowed_conditions?.join(', ') || '-'}`,
    ),
    joined(
      `Buyer collection period ${orDash(now.buyer_collection_days)} days`,
      `reminders ${reminders.length ? `${reminders.join(', ')} days before` : 'daily at 07:00'}`,
    ),
    joined(
      `Return window ${orDash(now.return_window_hours)} h`,
      `hand-over ${orDash(now.return_handover_hours)} h`,
      `settlement ${orDash(now.settlement_delay_hours)} h`,
      `terms ${now.terms_version || 'not approved'} (owner values, admin only)`,
    ),
  ];
}

/** The rules of the channel, of which each save makes a new version. */
export function Settings({ of: record }: { of?: C2cSettingsRecord }) {
  const form = useForm(NOTHING_TYPED, { kinds: KINDS });
  if (!record?.settings) return null;
  const change = settingsChange(form.unsaved);
  return (
    <Card>
      <Stack gap={3}>
        {record.setup_warnings?.map((text) => (
          <InlineAlert key={text} tone="warning">
            {text}
          </InlineAlert>
        ))}
        <Lines of={linesOf(record.settings)} />
        <SalesForm
          label="Save a new settings version"
          form={form}
          ready={form.readable && Object.keys(change).length > 0}
          request={() => ({
            path: '/operations/c2c/settings',
            method: 'PUT',
            body: change,
            done: 'New settings version saved.',
          })}
          // Only what is replaced: a colleague's change of another setting stays as it is.
          restsOn={asSeen(salesView('SETTINGS', {}), (now) => {
            const { settings } = now as C2cSettingsRecord;
            return Object.fromEntries(
              Object.keys(change).map((name) => [name, storedValue(settings, name)]),
            );
          })}
        >
          <Grid minColumnWidth={300} maxColumns={2} style={{ alignItems: 'flex-end' }}>
            {SETTING_NAMES.map((name) => (
              <TextInput
                key={name}
                label={SETTINGS[name].label}
                autoCorrect={false}
                {...form.field(name)}
              />
            ))}
          </Grid>
        </SalesForm>
      </Stack>
    </Card>
  );
}
