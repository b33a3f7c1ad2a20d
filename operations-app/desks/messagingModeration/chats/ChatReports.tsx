import { useQuery } from '@tanstack/react-query';
import { Card, EmptyState, LoadingSkeleton, Tabs, TextInput } from '@vemora/ui';
import {
  type ChatReportRow,
  type ChatReportStatus,
  reviewChatReport,
} from '../../../api/messagingModeration/chatModeration';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { atLeast } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type PanelProps, statusTabs } from '../protectionPlace';
import { chatReports } from '../queries';
import { ChatReport } from './ChatReport';
import { reviewedWords, reviewWords } from './reportWords';

interface Choice {
  report: ChatReportRow;
  takeDown: boolean;
}

/** What people in chats have reported: photos, and merchants who take payment elsewhere. */
export function ChatReports({ place }: PanelProps) {
  const tabs = statusTabs<ChatReportStatus>(place, [
    { key: 'OPEN', label: 'Open' },
    { key: 'ACTIONED', label: 'Actioned' },
    { key: 'DISMISSED', label: 'Dismissed' },
  ]);
  const open = currentAnswer(useQuery(chatReports(tabs.active)))?.counts?.OPEN;
  return (
    <>
      <Tabs
        {...tabs}
        tabs={tabs.tabs.map((tab) => (tab.key === 'OPEN' ? { ...tab, count: open } : tab))}
        variant="pill"
        accessibilityLabel="Report status"
      />
      <ReportList key={tabs.active} status={tabs.active} />
    </>
  );
}

function ReportList({ status }: { status: ChatReportStatus }) {
  const form = useForm({ note: '' }, { kinds: { note: atLeast(5) }, once: true });
  const review = useDecision({
    form: asAtPress(form),
    read: chatReports(status),
    see: ({ rows }, { report }: Choice) => {
      const now = rows.find(({ reportId }) => reportId === report.reportId);
      return now && { status: now.status, photo: now.photo };
    },
    send: ({ choice: { report, takeDown } }, { still }) =>
      reviewChatReport(report.reportId, { takeDown, note: form.toSend('note') }, still),
    of: ({ choice: { report } }) => ({ id: report.reportId, name: report.against.name }),
    done: (_answer, { choice }) => reviewedWords(choice.report, choice.takeDown),
    failed: refusedOr('The decision was not saved. Check the report before trying again.'),
    closes: 'succeeded',
    refresh: ['chat-reports'],
  });
  const choose = (report: ChatReportRow) => (takeDown: boolean) => {
    form.reset();
    review.open({ report, takeDown });
  };
  return (
    <>
      <DeskRead
        of={useRead(chatReports(status))}
        compact
        errorTitle="Couldn't load the reports"
        staleTitle="Couldn't load the reports"
        skeleton={<LoadingSkeleton shape="cards" rows={3} label="Loading reports" />}
      >
        {({ rows }) =>
          rows.length ? (
            <RecordList plain of={rows} rowKey="reportId">
              {(report) => <ChatReport report={report} review={review} onDecide={choose(report)} />}
            </RecordList>
          ) : (
            <Card>
              <EmptyState
                compact
                icon="flag"
                title={status === 'OPEN' ? 'No open reports' : 'Nothing here yet'}
                description="A photo appears here when someone in the chat reports it. Commercial photos also undergo local safety checks."
              />
            </Card>
          )
        }
      </DeskRead>
      <DecisionDialog
        of={review}
        words={({ report, takeDown }) => reviewWords(report, takeDown)}
        confirmDisabled={!form.complete}
      >
        <TextInput
          label="What you decided and why (recorded)"
          multiline
          maxLength={500}
          {...form.field('note')}
        />
      </DecisionDialog>
    </>
  );
}
