import { Badge, Button, formatDateTime, InlineAlert, Row, TextInput, ThemedText } from '@vemora/ui';
import {
  recommendWardApplication,
  type WardApplication,
  type WardDetail,
  type WardRecommendation,
} from '../../../api/wardDesk/wardDesk';
import { atLeast } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined, sentenceCode } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { applicantKind } from '../wardWords';

interface Props {
  of: WardDetail;
  wardId: string;
}

/** The applicants whom somebody must visit before their application is decided. */
export const Applications = ({ of: { applications }, wardId }: Props) => (
  <RecordList
    of={applications}
    rowKey="applicationId"
    empty={{ icon: 'clipboard', title: 'No applications waiting for a visit in this ward.' }}
  >
    {(application) => (
      <ListEntry>
        <ApplicationCard of={application} wardId={wardId} />
      </ListEntry>
    )}
  </RecordList>
);

type Recommendation = WardApplication['recommendations'][number];

const verdict = (recommendation: string) =>
  recommendation === 'RECOMMEND' ? 'Recommended' : 'Not recommended';

const recommendationLine = ({ recordedAt, recommendation, notes }: Recommendation): string =>
  joined(formatDateTime(recordedAt), verdict(recommendation), notes);

const CHECKS = [
  { of: 'locationConfirmed', label: 'Location confirmed' },
  { of: 'photosConfirmed', label: 'Photos confirmed' },
  { of: 'trainedOnApp', label: 'Trained on the app' },
] as const;

function ApplicationCard({ of: application, wardId }: { of: WardApplication; wardId: string }) {
  const { applicationId, applicantName, kind, status, submittedAt, recommendations } = application;
  const form = useForm(
    { notes: '', locationConfirmed: false, photosConfirmed: false, trainedOnApp: false },
    // The confirmations stay as they were made, and are kept with what was written on the visit.
    {
      of: { id: applicationId, name: applicantName },
      kinds: { notes: atLeast(10) },
      once: ['notes'],
      draft: 'report',
    },
  );
  const recommend = useWrite({
    form,
    send: (recommendation: WardRecommendation['recommendation']) =>
      recommendWardApplication(applicationId, {
        ...form.values,
        recommendation,
        notes: form.toSend('notes'),
      }),
    done: 'Recorded. The city partner officer will see it and decide.',
    failed: 'The recommendation was not recorded.',
    refresh: [['ward-detail', wardId]],
  });
  const held = recommend.busy || !form.complete;
  return (
    <>
      <RecordLine
        title={applicantName}
        mark={<Badge>{applicantKind(kind)}</Badge>}
        lines={[
          joined(sentenceCode(status), submittedAt && `sent ${formatDateTime(submittedAt)}`),
          ...recommendations.map(recommendationLine),
        ]}
      />
      {application.ownApplication ? (
        <InlineAlert>This is your own application, so you cannot recommend it.</InlineAlert>
      ) : (
        <>
          <TextInput label="What you saw on the visit" multiline {...form.field('notes')} />
          <Row wrap gap={2}>
            {CHECKS.map(({ of, label }) => (
              <Button
                key={of}
                size="sm"
                chosen={form.values[of]}
                onPress={form.toggle(of).onToggle}
              >
                {`${form.values[of] ? 'Yes' : 'No'} · ${label}`}
              </Button>
            ))}
          </Row>
          <Row wrap gap={2}>
            <Button disabled={held} onPress={() => recommend.run('RECOMMEND')}>
              Recommend
            </Button>
            <Button
              variant="danger"
              disabled={held}
              onPress={() => recommend.run('DO_NOT_RECOMMEND')}
            >
              Do not recommend
            </Button>
            <Outcome of={recommend} />
          </Row>
          <ThemedText variant="bodySmall" tone="muted">
            You recommend; the city partner officer approves or rejects.
          </ThemedText>
        </>
      )}
    </>
  );
}
