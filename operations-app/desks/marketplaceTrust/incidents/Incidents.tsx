import { Card, Section } from '@vemora/ui';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { KeyValueView } from '../../../desk-kit/record/KeyValueView';
import { type Tools, toolsFor } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { answerReportActions, incidentActions } from './incidentActions';
import { incidents } from './queries';
import { RecordWithActions } from './RecordWithActions';

const MOST_OF_AN_ANSWER = 300;

const INCIDENT = asSeen(incidents, (now, id: string) =>
  now.incidents.find(({ incident_id }) => incident_id === id),
);
const ANSWER_REPORT = asSeen(incidents, (now, id: string) =>
  now.queue.find(({ feedback_id }) => feedback_id === id),
);

/** What went wrong on the platform, and what staff say of the assistant's answers. */
export const Incidents = ({ of: tools }: { of: Tools }) => (
  <DeskRead of={useRead(incidents)} errorTitle="Could not load the incidents.">
    {({ incidents: found, analytics, queue }) => (
      <>
        <RecordList of={found} rowKey="incident_id" empty="No incidents.">
          {(incident) => (
            <RecordWithActions
              of={toolsFor(tools, { id: incident.incident_id, name: incident.summary }, INCIDENT)}
              title={joined(incident.severity, incident.category, incident.status)}
              lines={[incident.summary]}
              actions={incidentActions(incident.incident_id)}
            />
          )}
        </RecordList>
        <Card>
          <Section title="Assistant answer reports">
            <KeyValueView data={analytics ?? {}} />
            {!queue.length && <Note>No reports in the queue.</Note>}
          </Section>
        </Card>
        <RecordList of={queue} rowKey="feedback_id">
          {(report) => (
            <RecordWithActions
              of={toolsFor(
                tools,
                { id: report.feedback_id, name: `Report on ${report.assistant_type}` },
                ANSWER_REPORT,
              )}
              title={joined(report.assistant_type, report.feedback_type, report.status)}
              lines={[
                `Answer: ${report.original_answer.slice(0, MOST_OF_AN_ANSWER)}`,
                report.correction && `Correction: ${report.correction}`,
              ]}
              actions={answerReportActions(report.feedback_id)}
            />
          )}
        </RecordList>
      </>
    )}
  </DeskRead>
);
