import { useQueryClient } from '@tanstack/react-query';
import {
  Badge,
  Button,
  Card,
  formatDateTime,
  InlineAlert,
  openAddress,
  Row,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentCareersContent } from '../../../api/recruitment/recruitmentRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errTextWithFields } from '../common/recruitmentWords';
import { recruitmentContent } from '../queries';
import type { useSaveDraft } from './useSaveDraft';

interface Props {
  of: RecruitmentCareersContent;
  /** The draft has changes that aren't saved. */
  changed: boolean;
  save: ReturnType<typeof useSaveDraft>;
}

const publishedWords = ({ publishedAt, publishedBy }: RecruitmentCareersContent): string =>
  `Published ${publishedAt ? formatDateTime(publishedAt) : ''}${
    publishedBy ? ` by ${publishedBy}` : ''
  }`.trim();

/** How the draft stands to what the website shows, and what can be done with it. */
export function PageStatus({ of, changed, save }: Props) {
  const queries = useQueryClient();
  const publish = useDecision({
    read: recruitmentContent(),
    see: ({ version, draft }) => ({ version, ...draft }),
    send: ({ seen }) =>
      answeredRecord(queries, recruitmentContent(), () =>
        recruitmentApi.publishContent(seen.version),
      ),
    done: 'Published. The Careers page now shows this text.',
    failed: errTextWithFields,
    // With the first privacy notice vacancies can be published.
    refresh: ['recruitment-vacancies'],
  });
  const openPage = useWrite({ send: () => openAddress(of.publicUrl), done: null });
  const busy = save.busy || publish.busy;
  const mayPublish = !changed && of.unconfirmedSections.length === 0 && of.hasUnpublishedChanges;
  return (
    <Card>
      <Stack gap={3}>
        <Row wrap gap={2}>
          <Badge tone={of.published ? 'success' : 'warning'}>
            {of.published ? publishedWords(of) : 'Nothing published yet'}
          </Badge>
          {of.hasUnpublishedChanges && <Badge tone="warning">Draft has unpublished changes</Badge>}
        </Row>
        {of.note && <ThemedText>{of.note}</ThemedText>}
        <ThemedText variant="bodySmall" tone="muted">
          Write only what Vemora has approved: no benefit, salary promise, history or workplace
          policy that has not been decided. A section left empty is simply not shown.
        </ThemedText>
        {of.unconfirmedSections.length > 0 && (
          <InlineAlert tone="warning" title="Not ready to publish">
            {`These sections still hold text marked [TO CONFIRM ...]: ${of.unconfirmedSections.join(
              ', ',
            )}. Replace or remove that text first.`}
          </InlineAlert>
        )}
        <Row wrap gap={2}>
          <Button loading={save.busy} disabled={!changed || busy} onPress={() => save.run()}>
            Save draft
          </Button>
          <Button variant="secondary" disabled={!mayPublish || busy} onPress={() => publish.open()}>
            Publish
          </Button>
          <Button variant="secondary" icon="external" onPress={() => openPage.run()}>
            Open the public page
          </Button>
          <Outcome of={[save, publish, openPage]} tone="success" />
        </Row>
        {/* It keeps its room: below, somebody has just begun to type. */}
        <ThemedText
          variant="bodySmall"
          tone="muted"
          aria-hidden={!changed}
          style={{ opacity: changed ? 1 : 0 }}
        >
          Save the draft before publishing.
        </ThemedText>
      </Stack>
      <DecisionDialog
        of={publish}
        words={{
          title: 'Publish the Careers page?',
          body: 'The public Careers page and the recruitment privacy notice will show the saved draft straight away.',
          confirmLabel: 'Publish',
        }}
      />
    </Card>
  );
}
