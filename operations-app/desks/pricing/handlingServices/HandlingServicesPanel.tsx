import { Card, Grid, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { SavedCitySetting } from '../../../api/pricing/cityChanges';
import {
  endHandlingService,
  type HandlingService,
  saveHandlingService,
} from '../../../api/pricing/handlingServices';
import type { StillSo } from '../../../api/request';
import { atLeast, needed } from '../../../desk-kit/form/kinds';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { handlingServices } from '../queries';
import { EndLink } from '../shared/EndLink';
import { useTypedCity } from '../shared/useTypedCity';
import { SERVICE_KINDS, ServiceForm, versionAfter } from './ServiceForm';
import { serviceWords } from './serviceWords';

const ABOUT =
  'A service (for example assisted loading) is charged once per trip, only when the trip carries an item with one of its handling flags and the service is on with a price. A handling flag alone never costs money, and a bigger vehicle is not a service: its own rate already prices it. An enabled service without a price stops the trips that need it (never charged as zero).';

const inForce = (services: readonly HandlingService[], code: string) =>
  services.find((one) => one.code === code && !one.effective_to);

/** The services that trips with certain goods are charged for in one city. */
export function HandlingServicesPanel() {
  const { cityId, typedId, field } = useTypedCity();
  const services = useRead(handlingServices(cityId));
  const chosen = useForm({ code: '' }, { kinds: { code: needed() } });
  const code = chosen.read('code') ?? '';
  const known = typedId === cityId ? services.data?.services : undefined;
  const service = useForm(versionAfter(known && inForce(known, code)), { kinds: SERVICE_KINDS });
  // Also for ending one, which says no more than that.
  const grounds = useForm({ reason: '' }, { kinds: { reason: atLeast(5) } });
  const { reason } = grounds.values;
  const read = handlingServices(typedId);
  const change = useWrite<SavedCitySetting, HandlingService | undefined, StillSo>({
    form: grounds,
    of: (ended) => ended && { id: ended.service_id, name: ended.label },
    restsOn: asSeen(read, ({ services: all }, ended) =>
      all.find(({ service_id }) => service_id === ended?.service_id),
    ),
    send: (ended, { still }) => {
      if (ended) return endHandlingService(ended.service_id, reason, still);
      const { vehicleType, ...values } = service.values;
      return saveHandlingService(
        { ...values, code, reason, cityId: typedId, vehicleType: vehicleType || null },
        still,
      );
    },
    done: (answer, ended) =>
      savedOrSubmitted({
        saved: ended ? 'The service has ended.' : undefined,
        submitted: 'Submitted to the City Manager.',
      })(answer),
    refresh: ['handling-services', 'city-changes'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  const save = change.with({
    form: sentTogether(service, chosen, grounds),
    restsOn: asSeen(read, ({ services: all }) => inForce(all, code)),
    of: { id: code, name: code },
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
                        <EndLink disabled={change.busy} onPress={() => change.run(version)} />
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
        code={chosen.field('code')}
        reason={grounds.field('reason')}
        save={{ ...save, outcome: change.outcome, run: () => save.run(undefined) }}
        ready={known !== undefined}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({ words: { flex: 1, minWidth: 0 } });
