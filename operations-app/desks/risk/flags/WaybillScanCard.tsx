import { Card, formatDateTime, Grid, Section, Select, TextInput } from '@vemora/ui';
import { recordWaybillSighting } from '../../../api/risk/waybillScans';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { newOne } from '../../../desk-kit/typing/recordOf';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { SIGHTING_PLACES, sightingWords } from './flagWords';

/** Records where a parcel was seen, and tells whether it should be there. */
export function WaybillScanCard() {
  const typed = useForm(
    { code: '', toType: 'PUDO', toId: '' },
    {
      kinds: { code: needed(), toId: needed() },
      once: true,
      // The next parcel of the same place follows, often before this one is answered.
      stays: ['toType', 'toId'],
      inARow: true,
    },
  );
  const scan = useWrite({
    form: typed,
    of: () => newOne(typed.read('code')),
    send: () =>
      recordWaybillSighting({
        code: typed.toSend('code'),
        toType: typed.values.toType,
        toId: typed.toSend('toId'),
      }),
    done: (sighting) => {
      const words = sightingWords(sighting, formatDateTime(sighting.scannedAt));
      return sighting.sightings.every(({ matches }) => matches) ? words : { warning: words };
    },
    failed: messageOr('Could not record the scan'),
  });
  return (
    <Card testID="waybill-scan">
      <Section title="Scan a waybill (tracking)">
        <SendForm of={scan} label="Record sighting" fromAny>
          <Grid minColumnWidth={220} maxColumns={3} gap={3}>
            <TextInput
              label="Waybill (scan or type)"
              testID="waybill-code"
              // With it, a refused code comes back selected, as a number does: the next scan takes its place.
              keyboardType="ascii-capable"
              {...typed.field('code')}
            />
            <Select label="Seen with" options={SIGHTING_PLACES} {...typed.choice('toType')} />
            <TextInput label="Their id" testID="waybill-to" {...typed.field('toId')} />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
