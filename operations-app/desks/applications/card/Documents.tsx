import { Button, openAddress, Row, Stack, ThemedText } from '@vemora/ui';
import { resolveApiUrl } from '../../../core/client';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { lowerCode } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import type { ApplicationReview } from './useApplicationReview';
import { VerifiedMark } from './VerifiedMark';

/** Kinds whose applicants are asked for documents in every case. */
const ALWAYS_ASKED = ['OPERATOR', 'PARTNER_ORGANIZATION'];

/** The applicant's files, which open outside of the application. */
export function Documents({ of: review }: { of: ApplicationReview }) {
  const { application, detail } = review;
  const file = useWrite({
    of: ({ documentId }) => documentId,
    send: async ({ url }: { documentId: string; url: string }) => openAddress(resolveApiUrl(url)),
    done: null,
    failed: refusalOr('Could not open this document.'),
  });
  const documents = detail?.documents ?? application.documents ?? [];
  if (!documents.length) {
    return (
      <ThemedText tone="muted">
        {ALWAYS_ASKED.includes(application.kind)
          ? 'No documents uploaded.'
          : 'No documents required (report 0110).'}
      </ThemedText>
    );
  }
  return (
    <Stack gap={2}>
      {documents.map(({ document_id, kind, url }) => (
        <Row key={document_id} wrap gap={2}>
          <Button
            variant="secondary"
            size="sm"
            icon="document"
            disabled={!url}
            onPress={() => url && file.run({ documentId: document_id, url })}
          >
            {`View ${lowerCode(kind)}`}
          </Button>
          <VerifiedMark of={review} itemType="DOCUMENT" itemKey={document_id} />
          <Outcome of={file} about={document_id} />
        </Row>
      ))}
    </Stack>
  );
}
