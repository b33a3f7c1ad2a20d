import type { ReactNode } from 'react';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { Row, Stack } from '../layout/Arrange';
import { isEditable } from './applicationTables';

type RequiredDocument = NonNullable<OnboardingApplication['requiredDocuments']>[number];
type SentDocument = NonNullable<OnboardingApplication['documents']>[number];

interface RowsProps {
  application: OnboardingApplication;
  /** The key of the action that runs; that of an upload is "doc-" and its kind. */
  busy: string | undefined;
  onUpload: (kind: string) => void;
}

interface Props extends RowsProps {
  /** Says what the photos are for. */
  hint?: string;
  /** Leaves out the documents for which it is false. */
  shows?: (document: RequiredDocument) => boolean;
  /** Stands below the rows. */
  children?: ReactNode;
}

const INCORPORATION =
  'Choose "Certificate of Incorporation" for the certificate itself. Another document cannot stand in for it. A Vemora reviewer approves or rejects it; Vemora cannot check it against URSB.';

const isIncorporation = ({ kind, optional }: RequiredDocument) =>
  kind === 'CERTIFICATE_OF_INCORPORATION' && !optional;

/** The photos of an application's documents. Nothing where none are asked for. */
export function DocumentsSection({ hint, shows = () => true, children, ...rows }: Props) {
  const { requiredDocuments } = rows.application;
  if (!requiredDocuments?.length) return null;
  return (
    <Stack gap={3} testID="application-documents">
      <ThemedText variant="subheading">Documents</ThemedText>
      {[hint, requiredDocuments.some(isIncorporation) && INCORPORATION].map(
        (text) =>
          text && (
            <ThemedText key={text} variant="bodySmall" tone="muted">
              {text}
            </ThemedText>
          ),
      )}
      {requiredDocuments.filter(shows).map((document) => (
        <DocumentRow key={document.kind} document={document} {...rows} />
      ))}
      {children}
    </Stack>
  );
}

function reviewText(
  { reviewStatus, reviewReason }: SentDocument,
  application: OnboardingApplication,
): string {
  if (reviewStatus === 'APPROVED') return 'Checked by Vemora.';
  if (reviewStatus === 'REJECTED') {
    return `Not accepted: ${reviewReason || 'Vemora asked for another one.'}`;
  }
  return isEditable(application)
    ? 'Uploaded; Vemora looks at it after you submit.'
    : 'With Vemora.';
}

function DocumentRow({
  document: { kind, label, optional },
  application,
  busy,
  onUpload,
}: RowsProps & { document: RequiredDocument }) {
  const sent = (application.documents ?? []).filter((document) => document.kind === kind);
  const isSent = sent.length > 0;
  return (
    <Stack gap={1}>
      <Row gap={2}>
        <Icon name={isSent ? 'check-circle' : 'document'} />
        <ThemedText style={{ flex: 1 }}>{optional ? `${label} (optional)` : label}</ThemedText>
        <Button
          size="sm"
          variant="secondary"
          accessibilityLabel={`${isSent ? 'Replace' : 'Add'} ${label}`}
          loading={busy === `doc-${kind}`}
          disabled={!!busy}
          onPress={() => onUpload(kind)}
          testID={`app-doc-${kind}`}
        >
          {isSent ? 'Replace' : 'Add photo'}
        </Button>
      </Row>
      {sent.map((document) => (
        <ThemedText key={document.documentId} variant="bodySmall" tone="muted">
          {reviewText(document, application)}
        </ThemedText>
      ))}
      {sent.some(({ reviewStatus }) => reviewStatus === 'REJECTED') && (
        <InlineAlert tone="alert">Add the correct document and submit again.</InlineAlert>
      )}
    </Stack>
  );
}
