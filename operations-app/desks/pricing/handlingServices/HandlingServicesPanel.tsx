import { Card, Grid, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { endHandlingService, saveHandlingService } from '../../../api/pricing/handlingServices';
import type { StillSo } from '../../../api/request';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { handlingServices } from '../queries';
import { EndLink } from '../shared/EndLink';
import { useTypedCity } from '../shared/useTypedCity';
import { NEW_SERVICE, SERVICE_KINDS, ServiceForm } from './ServiceForm';
import { serviceWords } from './serviceWords';

const ABOUT =
  'A service (for example assisted loading) is charged once per trip, only when the trip carries an item with one of its handling flags and the service is on with a price. A handling flag alone never costs money, and a bigger vehicle is not a service: its own rate already prices it. An enabled service without a price stops the trips that need it (never charged as zero).';

/** The services that trips with certain goods are charged for in one city. */
export function HandlingServicesPanel() {
  const { cityId, typedId, field } = useTypedCity();
  const services = useRead(handlingServices(cityId));
  const service = useForm(NEW_SERVICE, { kinds: SERVICE_KINDS });
  const { vehicleType, ...values } = service.values;
  const change = useWrite({
    restsOn: asSeen(handlingServices(typedId), ({ services: all }, ended?: string) =>
      all.filter(({ service_id, code, effective_to }) =>
        ended ? service_id === ended : code === values.code.trim() && !effective_to,
      ),
    ),
    send: (ended: string | undefined, { still }: Sending<StillSo>) =>
      ended
        ? endHandlingService(ended, values.reason, still)
        : saveHandlingService(
            { ...values, cityId: typedId, vehicleType: vehicleType || null },
            still,
          ),
    done: (answer, ended) =>
      savedOrSubmitted({
        saved: ended ? 'The service has ended.' : undefined,
        submitted: 'Submitted to the City Manager.',
      })(answer),
    refresh: ['handling-services', 'city-changes'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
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
                    <Row gap={2} align="flex-start">
                      <ThemedText
                        tone={version.effective_to ? 'muted' : 'default'}
                        style={styles.words}
                      >
                        {serviceWords(version)}
                      </ThemedText>
                      {!version.effective_to && (
                        <EndLink
                          disabled={change.busy}
                          onPress={() => change.run(version.service_id)}
                        />
                      )}
                    </Row>
                  )}
                </RecordList>
              </Stack>
            )}
          </DeskRead>
        </Section>
      </Card>
      <ServiceForm
        of={service}
        write={change}
        cityId={typedId}
        onSave={() => change.run(undefined)}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({ words: { flex: 1, minWidth: 0 } });
