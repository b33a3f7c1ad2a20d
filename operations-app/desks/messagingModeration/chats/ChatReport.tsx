import { Badge, Button, Card, openAddress, RemoteImage, Row, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { ChatReportRow } from '../../../api/messagingModeration/chatModeration';
import { resolveApiUrl } from '../../../core/client';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { WriteOutcome } from '../../../desk-kit/outcome/outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { isPhotoReport, reportLines, reportStatus, reportTitle } from './reportWords';

interface Props {
  report: ChatReportRow;
  /** What is decided on the reports. */
  review: { busy: boolean; outcome?: WriteOutcome };
  onDecide: (takeDown: boolean) => void;
}

/** One report, with its photo and what can be decided while it is open. */
export function ChatReport({ report, review, onDecide }: Props) {
  const { reportId, photo } = report;
  const { busy } = review;
  const open = useWrite({ send: openAddress, done: null });
  const { label, tone } = reportStatus(report.status);
  return (
    <Card>
      <Row wrap gap={4} align="flex-start">
        {photo && <ReportedPhoto address={resolveApiUrl(photo.url)} onOpen={open.run} />}
        <Stack gap={2} style={styles.words}>
          <Row wrap gap={2}>
            <Badge tone={tone}>{label}</Badge>
            <ThemedText variant="subheading" accessibilityRole="header">
              {reportTitle(report)}
            </ThemedText>
            {photo?.takenDown && <Badge tone="alert">Taken down</Badge>}
          </Row>
          <Lines variant="bodySmall" of={reportLines(report)} />
          {report.status === 'OPEN' && (
            <Row wrap gap={2}>
              {isPhotoReport(report) && (
                <Button variant="danger" icon="ban" disabled={busy} onPress={() => onDecide(true)}>
                  Take the photo down
                </Button>
              )}
              <Button variant="secondary" disabled={busy} onPress={() => onDecide(false)}>
                {isPhotoReport(report) ? 'Dismiss the report' : 'Mark as reviewed'}
              </Button>
            </Row>
          )}
          <Outcome of={open} />
          <Outcome of={review} about={reportId} />
        </Stack>
      </Row>
    </Card>
  );
}

interface PhotoProps {
  address: string;
  onOpen: (address: string) => void;
}

function ReportedPhoto({ address, onOpen }: PhotoProps) {
  return (
    <Stack gap={2}>
      <RemoteImage
        uri={address}
        accessible
        accessibilityLabel="The reported photo"
        style={styles.photo}
        // Its place stays empty.
        fallback={<View style={styles.photo} />}
      />
      <Button variant="secondary" size="sm" icon="external" onPress={() => onOpen(address)}>
        Open full size
      </Button>
    </Stack>
  );
}

const styles = StyleSheet.create({
  photo: { width: 160, height: 160 },
  words: { flexGrow: 1, flexShrink: 1, minWidth: 0, flexBasis: 260 },
});
