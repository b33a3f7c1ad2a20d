import { Badge, formatDate, Row, Stack, ThemedText, type Tone } from '@vemora/ui';
import type {
  ApplicationReviewDetail,
  DocumentDecision,
} from '../../../api/applications/applications';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import type { ApplicationReview } from '../card/useApplicationReview';
import { NotedDecision, useNotes } from './NotedDecision';

interface Props {
  of: NonNullable<ApplicationReviewDetail['document_review']>;
  reviewable: boolean;
  act: ApplicationReview['act'];
  send: (decision: DocumentDecision) => Promise<unknown>;
}

const OPTIONS = [
  { value: 'APPROVED', label: 'Accept document' },
  { value: 'REJECTED', label: 'Reject document' },
] as const;
const TONES: Readonly<Record<string, Tone>> = { APPROVED: 'healthy', REJECTED: 'alert' };

/** Accepts or rejects each document that was uploaded. */
export function DocumentReview({ of, reviewable, act, send }: Props) {
  const { slots, unclassified, verification_note } = of;
  const notes = useNotes();
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">Documents and their review</ThemedText>
      {slots.map(({ kind, label, required, documents }) => (
        <Stack key={kind} gap={2}>
          <ThemedText>
            {`${label} - ${required ? 'REQUIRED' : 'optional'}: ${
              documents.length ? `${documents.length} uploaded` : 'nothing uploaded'
            }`}
          </ThemedText>
          <RecordList plain of={documents} rowKey="documentId">
            {({ documentId, status, uploadedAt, reason }) => (
              <Stack gap={2}>
                <Row wrap gap={2}>
                  <Badge tone={TONES[status]}>{status.toLowerCase()}</Badge>
                  <ThemedText variant="bodySmall">
                    {joined(`uploaded ${formatDate(uploadedAt)}`, reason)}
                  </ThemedText>
                </Row>
                {reviewable && status !== 'APPROVED' && (
                  <NotedDecision
                    label="Why not accepted"
                    options={OPTIONS}
                    about={documentId}
                    notes={notes}
                    act={act}
                    send={({ status: decided, note }) =>
                      send({ documentId, status: decided, reason: note })
                    }
                  />
                )}
              </Stack>
            )}
          </RecordList>
        </Stack>
      ))}
      {unclassified.length > 0 && (
        <ThemedText variant="bodySmall" tone="muted">
          {`${unclassified.length} older file(s) with no document type: ${unclassified
            .map(({ storedKind }) => storedKind)
            .join(
              ', ',
            )}. These are shown as they were uploaded and are never read as a Certificate of Incorporation - ask the applicant to upload the certificate with its own type.`}
        </ThemedText>
      )}
      {verification_note && (
        <ThemedText variant="bodySmall" tone="muted">
          {verification_note}
        </ThemedText>
      )}
    </Stack>
  );
}
