import { Card, Section } from '@vemora/ui';
import type { AssistantAnswerReport, Incident } from '../../../api/marketplaceTrust/safetyRecords';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { KeyValueView } from '../../../desk-kit/record/KeyValueView';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined, orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { answerReportActions, incidentActions } from './incidentActions';
import { incidents } from './queries';
import { RecordsWithActions, type RecordWithActions } from './RecordsWithActions';

const MOST_OF_AN_ANSWER = 300;

const incidentRecord = (incident: Incident): RecordWithActions => ({
  id: incident.incident_id,
  name: incident.summary,
  line: joined(incident.severity, incident.category, incident.status),
  notes: [incident.summary],
  actions: incidentActions(incident.incident_id),
});

const reportRecord = (report: AssistantAnswerReport): RecordWithActions => ({
  id: report.feedback_id,
  name: `Report on ${report.assistant_type}`,
  line: joined(report.assistant_type, report.feedback_type, report.status),
  notes: [
    `Answer: ${orDash(report.original_answer).slice(0, MOST_OF_AN_ANSWER)}`,
    ...(report.correction ? [`Correction: ${report.correction}`] : []),
  ],
  actions: answerReportActions(report.feedback_id),
});

/** What went wrong on the platform, and what staff say of the assistant's answers. */
export function Incidents({ of: tools }: { of: Tools }) {
  tools.form.restsOn(incidents);
  return (
    <DeskRead of={useRead(incidents)} errorTitle="Could not load the incidents.">
      {({ incidents: found, analytics, queue }) => (
        <>
          <RecordsWithActions
            of={tools}
            records={found.map(incidentRecord)}
            restsOn={asSeen(incidents, (now, id: string) =>
              now.incidents.find(({ incident_id }) => incident_id === id),
            )}
            none="No incidents."
          />
          <Card>
            <Section title="Assistant answer reports">
              <KeyValueView data={analytics ?? {}} />
              {!queue.length && <Note>No reports in the queue.</Note>}
            </Section>
          </Card>
          <RecordsWithActions
            of={tools}
            records={queue.map(reportRecord)}
            restsOn={asSeen(incidents, (now, id: string) =>
              now.queue.find(({ feedback_id }) => feedback_id === id),
            )}
          />
        </>
      )}
    </DeskRead>
  );
}
