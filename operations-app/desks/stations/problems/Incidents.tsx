import { useQuery } from '@tanstack/react-query';
import { Button, Card, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import type { StillSo } from '../../../api/request';
import { type ComplianceIncident, resolveComplianceIncident } from '../../../api/stations/stations';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useLast } from '../../../desk-kit/read/useLast';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode, serviceMinute } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { openIncidents, stationPage } from '../queries';
import { StationPicker } from '../StationPicker';

interface Resolved {
  incidentId: string;
  resolution: string;
}

/** The way to every station, and the problems that nobody has resolved yet. */
export function Incidents() {
  const place = usePlace('StationDelivery');
  const linkToStation = (stationId: string) => place.linkTo({ stationId });
  const [resolving, setResolving] = useState<string>();
  const resolve = useWrite<unknown, Resolved, StillSo>({
    restsOn: asSeen(openIncidents, (incidents, { incidentId }: Resolved) =>
      incidents.find(({ incident_id }) => incident_id === incidentId),
    ),
    send: ({ incidentId, resolution }, { still }) =>
      resolveComplianceIncident(incidentId, resolution, still),
    done: 'Incident resolved.',
    failed: 'The change was not saved.',
    refresh: ['station-incidents'],
    // A refusal often means that a colleague was faster.
    refreshAlways: true,
  });
  // Whoever opens a station begins anew here.
  if (resolving && place.params.stationId) setResolving(undefined);
  const { q, page } = place.params;
  const stations = useQuery(stationPage(q, Number(page) || 1, false));
  // The first stations would push the problems away from under the worker's hand.
  const isCalm = useLast(stations.isFetched || !stations.isFetching || undefined) ?? false;
  return (
    <>
      <Card>
        <Section>
          <StationPicker
            label="Find a collection point by name"
            place={place}
            onPick={(id) => linkToStation(id).onPress()}
          />
        </Section>
      </Card>
      <KeptWhileHidden shown={isCalm}>
        <Section title="Problems to resolve">
          <DeskRead of={useRead(openIncidents)} errorTitle="Couldn't load the problems">
            {(incidents) => (
              <RecordList
                of={incidents}
                rowKey="incident_id"
                empty={{ icon: 'check', title: 'No open incidents.' }}
              >
                {(incident) => (
                  <ListEntry>
                    <RecordLine
                      title={lowerCode(incident.kind)}
                      lines={[incident.detail, serviceMinute(incident.occurred_at)]}
                      actions={
                        // Both would take away the form, and with it words that may be refused.
                        <>
                          <Button
                            variant="secondary"
                            size="sm"
                            disabled={resolve.busy}
                            {...linkToStation(incident.station_id)}
                          >
                            Open affected PUDO
                          </Button>
                          <Button
                            variant="secondary"
                            size="sm"
                            disabled={resolve.busy}
                            onPress={() => setResolving(incident.incident_id)}
                          >
                            Resolve problem
                          </Button>
                        </>
                      }
                    />
                    {incident.incident_id === resolving && (
                      <Resolution of={incident} write={resolve} />
                    )}
                  </ListEntry>
                )}
              </RecordList>
            )}
          </DeskRead>
        </Section>
      </KeptWhileHidden>
    </>
  );
}

interface ResolutionProps {
  of: ComplianceIncident;
  /** One for all of them. */
  write: Write<unknown, Resolved>;
}

/** Says how a problem was resolved, which takes it off the list. */
function Resolution({ of: { incident_id: incidentId, kind }, write }: ResolutionProps) {
  const form = useForm(
    { resolution: '' },
    {
      of: { id: incidentId, name: lowerCode(kind) },
      kinds: { resolution: atLeast(5) },
      once: true,
    },
  );
  const resolve = write.with({ form });
  return (
    <SendForm
      of={resolve}
      label="Record resolution"
      onSend={() => resolve.run({ incidentId, resolution: form.toSend('resolution') })}
    >
      <TextInput label="How was this problem resolved?" autoFocus {...form.field('resolution')} />
    </SendForm>
  );
}
