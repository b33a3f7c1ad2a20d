import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { formatDate } from '../format/format';
import { Icon } from '../icons/Icon';
import { Row, Stack } from '../layout/Arrange';

interface Props {
  a: OnboardingApplication;
  /** The key of the action that runs; that of an acceptance is "agreement-" and its kind. */
  busy: string | undefined;
  onAccept: (kind: string, version: number | string) => void;
}

/** The agreements of an application, to read and to accept. */
export function AgreementsBlock({ a: { agreements }, busy, onAccept }: Props) {
  const [open, setOpen] = useState<string>();
  if (!agreements?.length) return null;
  return (
    <Stack gap={3} testID="application-agreements">
      <ThemedText variant="subheading">Agreement</ThemedText>
      {agreements.map(
        ({ kind, title, version, text, accepted, acceptedAt, acceptedOlderVersion }) => (
          <Stack key={kind} gap={2}>
            <Row gap={2}>
              <Icon name={accepted ? 'check-circle' : 'document'} />
              <ThemedText style={{ flex: 1 }}>{`${title} (${version})`}</ThemedText>
              <Button
                size="sm"
                variant="secondary"
                onPress={() => setOpen(open === kind ? undefined : kind)}
                testID={`agreement-read-${kind}`}
              >
                {open === kind ? 'Hide' : 'Read'}
              </Button>
            </Row>
            {acceptedOlderVersion === true && !accepted && (
              <InlineAlert tone="alert">
                This agreement has changed since you accepted it. Read the new version and accept it
                again.
              </InlineAlert>
            )}
            {open === kind && (
              <Card padding="none">
                <ScrollView
                  nestedScrollEnabled
                  style={{ maxHeight: 320 }}
                  contentContainerStyle={{ padding: 12 }}
                >
                  <ThemedText variant="bodySmall">{text}</ThemedText>
                </ScrollView>
              </Card>
            )}
            {accepted ? (
              <ThemedText variant="bodySmall" tone="muted">
                {acceptedAt ? `Accepted on ${formatDate(acceptedAt)}.` : 'Accepted.'}
              </ThemedText>
            ) : (
              <Button
                size="sm"
                loading={busy === `agreement-${kind}`}
                disabled={!!busy}
                onPress={() => onAccept(kind, version)}
                testID={`agreement-accept-${kind}`}
              >
                I have read it and I accept
              </Button>
            )}
          </Stack>
        ),
      )}
    </Stack>
  );
}
