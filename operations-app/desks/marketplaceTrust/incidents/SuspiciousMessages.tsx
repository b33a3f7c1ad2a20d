import { TextInput } from '@vemora/ui';
import { useState } from 'react';
import type { PlatformMessage } from '../../../api/marketplaceTrust/safetyRecords';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type Tools, toolsFor } from '../../../desk-kit/tools/useTools';
import { joined, orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { Lines } from '../Lines';
import { messageActions } from './incidentActions';
import { suspiciousMessages, tracedMessages } from './queries';
import { RecordWithActions } from './RecordWithActions';

const MOST_OF_A_MESSAGE = 400;
/** Enough to know it again. */
const BEGINNING = 30;

const MESSAGE = asSeen(suspiciousMessages, ({ reports }, id: string) =>
  reports.find(({ report_id }) => report_id === id),
);

/** Messages that somebody took for a fraud, and whether the platform sent them. */
export const SuspiciousMessages = ({ of: tools }: { of: Tools }) => (
  <>
    <MessageTrace />
    <DeskRead of={useRead(suspiciousMessages)} errorTitle="Could not load the suspicious messages.">
      {({ reports }) => (
        <RecordList
          of={reports}
          rowKey="report_id"
          empty={{ title: 'No suspicious messages.', icon: 'shield' }}
        >
          {(report) => (
            <RecordWithActions
              of={toolsFor(
                tools,
                { id: report.report_id, name: `“${report.content.slice(0, BEGINNING)}…”` },
                MESSAGE,
              )}
              title={joined(
                report.verification_result,
                report.status,
                report.risk_signals.join(', '),
              )}
              lines={[report.content.slice(0, MOST_OF_A_MESSAGE)]}
              actions={messageActions(report.report_id)}
            />
          )}
        </RecordList>
      )}
    </DeskRead>
  </>
);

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
  const trace = tracedMessages(reference);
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
