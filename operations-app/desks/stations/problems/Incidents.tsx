import { Button, Card, type Link, Section, TextInput } from '@vemora/ui';
import { resolveComplianceIncident } from '../../../api/stations/stations';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { lowerCode, serviceMinute } from '../../../desk-kit/words';
import { OutcomeInSight } from '../../../desk-kit/write/OutcomeInSight';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { openIncidents } from '../queries';
import { StationPicker } from '../StationPicker';

const CLOSED = { incidentId: '', resolution: '' };

interface Props {
  linkToStation: (stationId: string) => Link;
}

/** The way to every station, and the problems that nobody has resolved yet. */
export function Incidents({ linkToStation }: Props) {
  const held = useActionsHeld();
  const read = useRead(openIncidents);
  /** The resolution that is being written, and of which incident. */
  const form = useForm(CLOSED);
  const { incidentId, resolution } = form.values;
  const resolve = useWrite({
    send: () => resolveComplianceIncident(incidentId, resolution.trim()),
    done: 'Incident resolved.',
    failed: 'The change was not saved.',
    refresh: ['station-incidents'],
    // A refusal often means that a colleague was faster.
    refreshAlways: true,
  });
  const isListed = !read.isError && read.data?.some((one) => one.incident_id === incidentId);
  return (
    <>
      {!isListed && <OutcomeInSight of={resolve} />}
      <Card>
        <Section>
          <StationPicker
            label="Find a collection point by name"
            onPick={(id) => linkToStation(id).onPress()}
          />
        </Section>
      </Card>
      <Section title="Problems to resolve">
        <DeskRead of={read} errorTitle="Couldn't load the problems">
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
                          onPress={() => {
                            // A second press leaves alone what was typed after the first.
                            if (incident.incident_id === incidentId) return;
                            resolve.clear();
                            form.set({ ...CLOSED, incidentId: incident.incident_id });
                          }}
                        >
                          Resolve problem
                        </Button>
                      </>
                    }
                  />
                  {incident.incident_id === incidentId && (
                    <SendForm
                      of={resolve}
                      label="Record resolution"
                      ready={!held && !read.isFetching && isLongEnough(resolution, 5)}
                      onSend={async () => {
                        if (await resolve.run()) form.reset();
                      }}
                    >
                      <TextInput
                        label="How was this problem resolved?"
                        autoFocus
                        {...form.field('resolution')}
                      />
                    </SendForm>
                  )}
                </ListEntry>
              )}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </>
  );
}
