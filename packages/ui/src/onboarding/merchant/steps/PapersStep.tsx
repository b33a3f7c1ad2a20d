import { ScrollView } from 'react-native';
import { Button } from '../../../components/Button';
import { ThemedText } from '../../../components/Text';
import { Stack } from '../../../layout/Arrange';
import type { Registration } from '../useRegistration';
import { Problem } from './Problem';

/** The certificate and the agreement without which nobody sells. */
export function PapersStep({ registration }: { registration: Registration }) {
  return (
    <Stack>
      <Problem of={registration} />
      <Documents of={registration} />
      <Agreements of={registration} />
    </Stack>
  );
}

function Documents({ of: { application, busyPaper, upload } }: { of: Registration }) {
  const required = (application.requiredDocuments ?? []).filter(({ optional }) => !optional);
  if (required.length === 0) return null;
  return (
    <Stack gap={3} testID="application-documents">
      {required.map(({ kind, label }) => {
        const ofKind = application.documents?.filter((document) => document.kind === kind) ?? [];
        const sent = ofKind.find(({ reviewStatus }) => reviewStatus !== 'REJECTED') ?? ofKind[0];
        return (
          <Stack key={kind} gap={2}>
            <ThemedText variant="label">{label}</ThemedText>
            {sent && (
              <ThemedText tone="muted">
                {sent.reviewStatus === 'REJECTED'
                  ? `Upload a replacement certificate. ${sent.reviewReason ?? ''}`.trim()
                  : 'Uploaded'}
              </ThemedText>
            )}
            <Button
              variant="secondary"
              icon="upload"
              loading={busyPaper === kind}
              onPress={() => upload(kind)}
              testID={`app-doc-${kind}`}
            >
              {sent ? 'Replace document' : 'Upload document'}
            </Button>
          </Stack>
        );
      })}
    </Stack>
  );
}

function Agreements({ of: { application, busyPaper, view, show, accept } }: { of: Registration }) {
  return (
    <Stack gap={3} testID="application-agreements">
      {application.agreements?.map(({ kind, title, text, version, accepted }) => {
        const isOpen = view.agreement === kind;
        return (
          <Stack key={kind} gap={2}>
            <Button
              variant="secondary"
              trailingIcon={isOpen ? 'chevron-up' : 'chevron-down'}
              onPress={() => show({ agreement: isOpen ? undefined : kind })}
              testID={`agreement-read-${kind}`}
            >
              {title}
            </Button>
            {isOpen && (
              <ScrollView nestedScrollEnabled style={{ maxHeight: 320 }}>
                <ThemedText>{text}</ThemedText>
              </ScrollView>
            )}
            <Button
              variant={accepted ? 'secondary' : 'primary'}
              disabled={accepted || !isOpen}
              loading={busyPaper === kind}
              onPress={() => accept(kind, version)}
              testID={`agreement-accept-${kind}`}
            >
              {accepted ? 'Agreement accepted' : 'I have read and accept the agreement'}
            </Button>
          </Stack>
        );
      })}
    </Stack>
  );
}
