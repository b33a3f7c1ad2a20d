import { Button, Card, InlineAlert, openFoundAddress, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { resolveApiUrl } from '../../../core/client';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { orDash } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText } from '../common/recruitmentWords';

const sizeWords = (bytes: number) => `${orDash(Math.max(1, Math.round(bytes / 1024)))} KB`;

/** What the candidate sent along, which opens outside of the application. */
export function Documents({ d }: { d: RecruitmentApplication }) {
  const { applicationId, documents, documentsHidden, personalDataRemovedAt } = d;
  const [opened, setOpened] = useState('');
  const file = useWrite({
    send: (documentId: string) =>
      openFoundAddress(async () => {
        const { url } = await recruitmentApi.openDocument(applicationId, documentId);
        return resolveApiUrl(url);
      }),
    done: null,
    failed: errText,
  });
  const open = (documentId: string) => {
    setOpened(documentId);
    file.run(documentId);
  };
  return (
    <Card>
      <Stack gap={3}>
        {documentsHidden && (
          <InlineAlert tone="warning">
            You may see this application but not its documents. Opening CVs needs its own
            permission.
          </InlineAlert>
        )}
        {documents.length > 0 && (
          <ThemedText variant="bodySmall" tone="muted">
            Documents open through a private link that works for a few minutes. Each opening is
            recorded with your name.
          </ThemedText>
        )}
        {documents.map(({ documentId, kind, name, sizeBytes }) => (
          <RecordLine
            key={documentId}
            title={`${kind === 'CV' ? 'CV' : 'Supporting document'} · ${name} · ${sizeWords(sizeBytes)}`}
            actions={
              <Button
                size="sm"
                variant="secondary"
                icon="external"
                accessibilityLabel={`Open ${name}`}
                loading={file.busy && opened === documentId}
                disabled={file.busy}
                onPress={() => open(documentId)}
              >
                Open
              </Button>
            }
          />
        ))}
        {documents.length === 0 && !documentsHidden && (
          <ThemedText tone="muted">
            {personalDataRemovedAt
              ? 'The documents were deleted when the retention period ended.'
              : 'No documents.'}
          </ThemedText>
        )}
        <Outcome of={file} />
      </Stack>
    </Card>
  );
}
