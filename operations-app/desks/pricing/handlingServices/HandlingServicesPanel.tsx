import { Card, Grid, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import {
  endHandlingService,
  type HandlingService,
  saveHandlingService,
} from '../../../api/pricing/handlingServices';
import type { StillSo } from '../../../api/request';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { needed } from '../../../desk-kit/form/kinds';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { useUnsentStays } from '../../../desk-kit/form/useUnsentStays';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { handlingServices } from '../queries';
import { EndLink } from '../shared/EndLink';
import { useTypedCity } from '../shared/useTypedCity';
import { SERVICE_KINDS, ServiceForm, versionAfter } from './ServiceForm';
import { serviceWords } from './serviceWords';

const ABOUT =
  'A service (for example assisted loading) is charged once per trip, only when the trip carries an item with one of its handling flags and the service is on with a price. A handling flag alone never costs money, and a bigger vehicle is not a service: its own rate already prices it. An enabled service without a price stops the trips that need it (never charged as zero).';

const SUBMITTED = 'Submitted to the City Manager.';

const CHANGES = {
  refresh: ['handling-services', 'city-changes'],
  // A refusal mostly means that a colleague was faster.
  refreshAlways: true,
} as const;

const inForce = (services: readonly HandlingService[], code: string) =>
  services.find((one) => one.code === code && !one.effective_to);

/** The services that trips with certain goods are charged for in one city. */
export function HandlingServicesPanel() {
  const { cityId, typedId, field } = useTypedCity();
  const services = useRead(handlingServices(cityId));
  const chosen = useForm({ code: '' }, { kinds: { code: needed() } });
  const code = chosen.read('code') ?? '';
  const known = typedId === cityId ? services.data?.services : undefined;
  const service = useForm(versionAfter(known && inForce(known, code)), {
    kinds: SERVICE_KINDS,
    goesWith: typedId,
  });
  useUnsentStays(service, code);
  const save = useWrite({
    ...CHANGES,
    form: sentTogether(service, chosen),
    of: { id: `${typedId} ${code}`, name: code },
    restsOn: asSeen(handlingServices(typedId), ({ services: all }) => inForce(all, code)),
    send: (_, { still }) => {
      const { vehicleType, ...values } = service.values;
      return saveHandlingService(
        { ...values, code, cityId: typedId, vehicleType: vehicleType || null },
        still,
      );
    },
    done: savedOrSubmitted({ submitted: SUBMITTED }),
  });
  const end = useWrite({
    ...CHANGES,
    form: asAtPress(service.part(['reason'], 'end')),
    of: ({ service_id, label }: HandlingService) => ({ id: service_id, name: label }),
    // The list that shows, which follows a typed city only after a moment.
    restsOn: asSeen(
      handlingServices(cityId),
      ({ services: all }, { service_id }: HandlingService) =>
        all.find((one) => one.service_id === service_id),
    ),
    send: ({ service_id }: HandlingService, { still }: Sending<StillSo>) =>
      endHandlingService(service_id, service.values.reason, still),
    done: savedOrSubmitted({ saved: 'The service has ended.', submitted: SUBMITTED }),
  });
  const busy = save.busy || end.busy;
  return (
    <Stack>
      <Card>
        <Section title="Chargeable handling services" description={ABOUT}>
          <Grid minColumnWidth={240} maxColumns={3}>
            <TextInput label="City id" {...field} />
          </Grid>
          <DeskRead of={services} compact errorTitle="Could not load the handling services.">
            {({ services: versions }) => (
              <Stack gap={2}>
                <RecordList
                  plain
                  of={versions}
                  rowKey="service_id"
                  empty="No handling services yet."
                >
                  {(version) => (
                    <>
                      <Row gap={2} align="flex-start">
                        <ThemedText
                          tone={version.effective_to ? 'muted' : 'default'}
                          style={styles.words}
                        >
                          {serviceWords(version)}
                        </ThemedText>
                        {!version.effective_to && (
                          <EndLink disabled={busy} onPress={() => end.run(version)} />
                        )}
                      </Row>
                      <Outcome of={end} about={version.service_id} />
                    </>
                  )}
                </RecordList>
              </Stack>
            )}
          </DeskRead>
        </Section>
      </Card>
      <ServiceForm
        of={service}
        code={chosen.field('code')}
        save={{ ...save, busy }}
        cityId={typedId}
        ready={known !== undefined}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({ words: { flex: 1, minWidth: 0 } });
