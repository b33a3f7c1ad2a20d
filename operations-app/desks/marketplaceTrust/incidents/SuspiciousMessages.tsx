import { TextInput } from '@vemora/ui';
import { useState } from 'react';
import type {
  PlatformMessage,
  SuspiciousMessage,
} from '../../../api/marketplaceTrust/safetyRecords';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined, orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { Lines } from '../Lines';
import { messageActions } from './incidentActions';
import { suspiciousMessages, tracedMessages } from './queries';
import { RecordsWithActions, type RecordWithActions } from './RecordsWithActions';

const MOST_OF_A_MESSAGE = 400;
/** Enough to know it again. */
const BEGINNING = 30;

const recordOf = (report: SuspiciousMessage): RecordWithActions => ({
  id: report.report_id,
  name: `“${orDash(report.content).slice(0, BEGINNING)}…”`,
  line: joined(report.verification_result, report.status, report.risk_signals.join(', ')),
  notes: [orDash(report.content).slice(0, MOST_OF_A_MESSAGE)],
  actions: messageActions(report.report_id),
});

/** Messages that somebody took for a fraud, and whether the platform sent them. */
export function SuspiciousMessages({ of: tools }: { of: Tools }) {
  tools.form.restsOn(suspiciousMessages);
  return (
    <>
      <MessageTrace />
      <DeskRead
        of={useRead(suspiciousMessages)}
        errorTitle="Could not load the suspicious messages."
      >
        {({ reports }) => (
          <RecordsWithActions
            of={tools}
            records={reports.map(recordOf)}
            restsOn={asSeen(suspiciousMessages, (now, id: string) =>
              now.reports.find(({ report_id }) => report_id === id),
            )}
            none="No suspicious messages."
          />
        )}
      </DeskRead>
    </>
  );
}

const sentLine = (message: PlatformMessage) => ({
  id: message.communication_id,
  muted: true,
  line: joined(
    message.verification_reference,
    message.channel,
    message.template_id,
    message.status,
    `to ${orDash(message.recipient_masked || message.recipient_id)}`,
    message.sent_at || message.created_at,
  ),
});

function MessageTrace() {
  const [reference, setReference] = useState('');
  const trace = tracedMessages(reference.trim());
  const read = useRead(trace);
  return (
    <>
      <TextInput
        id="t155-reference"
        label="Trace a message by reference (VX-...)"
        autoCapitalize="characters"
        autoCorrect={false}
        value={reference}
        onChangeText={setReference}
      />
      {trace.enabled && (
        <DeskRead of={read} errorTitle="Could not trace this reference." compact>
          {({ communications }) => (
            <Lines
              of={communications.map(sentLine)}
              none="Vemora sent no message under this reference."
            />
          )}
        </DeskRead>
      )}
    </>
  );
}
