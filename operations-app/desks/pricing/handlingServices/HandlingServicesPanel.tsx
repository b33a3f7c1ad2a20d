import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { endHandlingService, saveHandlingService } from '../../../api/pricing/handlingServices';
import { amountText } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { handlingServices } from '../queries';
import { EndLink } from '../shared/EndLink';
import { useTypedCity } from '../shared/useTypedCity';
import { NEW_SERVICE, ServiceForm } from './ServiceForm';
import { serviceWords } from './serviceWords';

const ABOUT =
  'A service (for example assisted loading) is charged once per trip, only when the trip carries an item with one of its handling flags and the service is on with a price. A handling flag alone never costs money, and a bigger vehicle is not a service: its own rate already prices it. An enabled service without a price stops the trips that need it (never charged as zero).';

/** The services that trips with certain goods are charged for in one city. */
export function HandlingServicesPanel() {
  const { cityId, typedId, field } = useTypedCity();
  const services = useQuery(handlingServices(cityId));
  const service = useForm(NEW_SERVICE, { kinds: { fee: amountText } });
  const { vehicleType, ...values } = service.values;
  const change = useWrite({
    send: (ended?: string) =>
      ended
        ? endHandlingService(ended, values.reason)
        : saveHandlingService({ ...values, cityId: typedId, vehicleType: vehicleType || null }),
    done: (answer, ended) =>
      savedOrSubmitted({
        saved: ended ? 'The service has ended.' : undefined,
        submitted: 'Submitted to the City Manager.',
      })(answer),
    refresh: ['handling-services'],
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
                {versions.length === 0 && <Note>No handling services yet.</Note>}
                {versions.map((version) => (
                  <Row key={version.service_id} gap={2} align="flex-start">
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
                ))}
              </Stack>
            )}
          </DeskRead>
        </Section>
      </Card>
      <ServiceForm
        of={service}
        write={change}
        cityIsKnown={typedId !== ''}
        onSave={() => change.run(undefined)}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({ words: { flex: 1 } });
