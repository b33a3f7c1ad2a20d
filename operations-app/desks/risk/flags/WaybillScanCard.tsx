import { Card, formatDateTime, Grid, Section, Select, TextInput } from '@vemora/ui';
import { recordWaybillSighting } from '../../../api/risk/waybillScans';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { SIGHTING_PLACES, sightingWords } from './flagWords';

/** Records where a parcel was seen, and tells whether it should be there. */
export function WaybillScanCard() {
  const typed = useForm({ code: '', toType: 'PUDO', toId: '' });
  const code = typed.toSend('code');
  const toId = typed.toSend('toId');
  const scan = useWrite({
    send: recordWaybillSighting,
    done: (sighting) => {
      const words = sightingWords(sighting, formatDateTime(sighting.scannedAt));
      return sighting.sightings.every(({ matches }) => matches) ? words : { warning: words };
    },
    failed: messageOr('Could not record the scan'),
  });
  const send = async () => {
    if (!code || !toId) return;
    const done = await scan.run({ code, toType: typed.values.toType, toId });
    // The next parcel of the same place follows.
    if (done) typed.set({ code: '' });
  };
  return (
    <Card testID="waybill-scan">
      <Section title="Scan a waybill (tracking)">
        <SendForm of={scan} label="Record sighting" ready={Boolean(code && toId)} onSend={send}>
          <Grid minColumnWidth={220} maxColumns={3} gap={3}>
            <TextInput
              label="Waybill (scan or type)"
              testID="waybill-code"
              editable={!scan.busy}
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
