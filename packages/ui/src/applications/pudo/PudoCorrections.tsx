import type { ReactNode } from 'react';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';

const OPEN_QUESTIONS: readonly string[] = ['NEEDS_CLARIFICATION', 'FOLLOW_UP_REQUIRED'];

interface Props {
  application: OnboardingApplication;
  /** The ways to where it can be corrected. */
  children: ReactNode;
}

/** What the reviewers would like to have changed. */
export function PudoCorrections({ application: { checklist, documents }, children }: Props) {
  const questions = (checklist ?? []).filter(({ status }) => OPEN_QUESTIONS.includes(status));
  const refused = (documents ?? []).filter(({ reviewStatus }) => reviewStatus === 'REJECTED');
  return (
    <Stack gap={3} testID="pudo-corrections">
      <ThemedText variant="subheading">What to fix</ThemedText>
      {questions.map(({ key, entryKey, entryLabel, title, reviewNote }) => (
        <InlineAlert key={`${key} ${entryKey}`} tone="alert">
          {[entryLabel, title, reviewNote].filter(Boolean).join(' — ')}
        </InlineAlert>
      ))}
      {refused.map(({ documentId, kind, label, reviewReason }) => (
        <InlineAlert key={documentId} tone="alert">
          {`${label || kind}: ${reviewReason || 'Add a new photo.'}`}
        </InlineAlert>
      ))}
      <ThemedText>Make the changes, then send your application again.</ThemedText>
      <Row wrap gap={2}>
        {children}
      </Row>
    </Stack>
  );
}
