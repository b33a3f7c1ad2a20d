import { useQuery } from '@tanstack/react-query';
import { InlineAlert, Stack, Tabs, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  RecruitmentEmail,
  RecruitmentEmailStatus,
} from '../../../api/recruitment/recruitmentRecords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { rowsRead } from '../../../desk-kit/read/tabCounts';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { Denied } from '../common/Denied';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { errText } from '../common/recruitmentWords';
import { useChosenTab } from '../common/useChosenTab';
import { recruitmentEmails } from '../queries';
import { EmailCard } from './EmailCard';

const STATUSES = [
  { key: 'FAILED', label: 'Not delivered' },
  { key: 'PENDING', label: 'Waiting' },
  { key: 'SENT', label: 'Sent' },
] as const satisfies readonly { key: RecruitmentEmailStatus; label: string }[];

const WHAT = 'recruitment emails';

/** Every e-mail that recruitment sends, with those that did not arrive first. */
export function Emails() {
  const [status, setStatus] = useChosenTab('status', STATUSES);
  const [sentAgain, setSentAgain] = useState('');
  const read = useQuery(recruitmentEmails(status));
  const retry = useWrite({
    of: ({ emailId, subject }) => ({ id: emailId, name: subject }),
    send: ({ emailId }: RecruitmentEmail) => recruitmentApi.retryEmail(emailId),
    done: 'Sending again. Refresh in a moment to see the result.',
    failed: errText,
    refresh: ['recruitment-emails'],
  });
  const tryAgain = (email: RecruitmentEmail) => {
    setSentAgain(email.emailId);
    retry.clear();
    retry.run(email);
  };
  if (read.isError) {
    return <Denied of={read} what={WHAT} />;
  }
  return (
    <Stack gap={4}>
      <ThemedText variant="bodySmall" tone="muted">
        Every recruitment email is saved before it is sent and tried again automatically if sending
        fails. An application is never lost because an email failed. After several failed tries an
        email is listed here as not delivered.
      </ThemedText>
      {read.data?.delivers === false && (
        <InlineAlert tone="warning" title="Email delivery is not switched on in this environment.">
          Emails are recorded but not actually delivered until the email provider is configured.
        </InlineAlert>
      )}
      <Tabs
        variant="pill"
        accessibilityLabel="Email status"
        tabs={STATUSES.map((tab) => ({ ...tab, count: read.data?.counts[tab.key] ?? 0 }))}
        active={status}
        onChange={setStatus}
      />
      <Outcome of={retry} tone="success" />
      <RecruitmentRead
        of={rowsRead(read)}
        what={WHAT}
        isEmpty={({ emails }) => emails.length === 0}
        empty={{
          icon: 'mail',
          title: status === 'FAILED' ? 'No undelivered emails.' : 'Nothing here.',
        }}
      >
        {({ emails, canRetry }) => (
          <Stack gap={2}>
            {emails.map((email) => (
              <EmailCard
                key={email.emailId}
                of={email}
                onRetry={canRetry ? () => tryAgain(email) : undefined}
                retrying={retry.busy && sentAgain === email.emailId}
                held={retry.busy}
              />
            ))}
          </Stack>
        )}
      </RecruitmentRead>
    </Stack>
  );
}
