import { Badge, Button, Card, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import {
  type CatalogueProposal,
  decideCatalogueProposal,
  type ProposalAction,
} from '../../../api/catalogueReview/catalogueProposals';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { healthProposal } from '../../../desk-kit/trade/healthCategories';
import { orDash } from '../../../desk-kit/words';
import type { catalogueProposals } from '../queries';
import { ProposalPhotos } from './ProposalPhotos';
import {
  decidedWords,
  decisionWords,
  duplicateWords,
  originWords,
  packedWords,
} from './proposalWords';

const WITH_REASON = [
  { action: 'request-changes', label: 'Ask for changes' },
  { action: 'reject', label: 'Do not accept' },
] as const;

interface Props {
  of: CatalogueProposal;
  /** The page that it stands on. */
  read: ReturnType<typeof catalogueProposals>;
  onDecided: () => void;
}

/** A proposal with everything that a reviewer decides on. A typed reason stays when it gets a new version. */
export function ProposalCard({ of: proposal, read, onDecided }: Props) {
  const { proposal_id, name, description, ai_assisted, resubmit_count } = proposal;
  const health = healthProposal(proposal);
  const photos = proposal.photo_urls ?? [];
  const duplicates = proposal.duplicate_candidates ?? [];

  const reason = useReason(5, { id: proposal_id, name });
  const reasonFor = (action: ProposalAction) => (action === 'approve' ? undefined : reason.trimmed);
  const decision = useDecision({
    form: reason,
    read,
    see: (page, _action: ProposalAction) =>
      page.find((other) => other.proposal_id === proposal_id)?.version,
    send: ({ choice, seen }) =>
      decideCatalogueProposal(proposal_id, choice, {
        expectedVersion: seen,
        reason: reasonFor(choice),
      }),
    done: (_, { choice }) => decidedWords(name, choice),
    refresh: ['ops-catalogue-proposals'],
  });

  const packed = (
    <ThemedText variant="bodySmall" tone="muted">
      {packedWords(proposal)}
    </ThemedText>
  );

  return (
    <Card padding="sm">
      <Stack gap={3}>
        <Stack gap={1}>
          <Row wrap gap={2}>
            <ThemedText variant="subheading">{name}</ThemedText>
            {ai_assisted && (
              <Badge tone="info">Prefilled by Vemora AI, confirmed by the merchant</Badge>
            )}
            {Number(resubmit_count) > 0 && (
              <Badge>{`Resubmitted ${orDash(resubmit_count)}×`}</Badge>
            )}
          </Row>
          <ThemedText variant="bodySmall" tone="muted">
            {originWords(proposal)}
          </ThemedText>
        </Stack>
        {health && (
          <ThemedText>
            Health product — check the name, strength, form and pack against the photo where
            applicable.
          </ThemedText>
        )}
        <ProposalPhotos of={photos} />
        {health && !photos.length && <ThemedText>No photo supplied.</ThemedText>}
        {health ? (
          <Unfold words={{ show: 'See packing details', hide: 'Hide packing details' }}>
            {packed}
          </Unfold>
        ) : (
          packed
        )}
        {description ? <ThemedText>{description}</ThemedText> : null}
        {duplicates.length > 0 && (
          <InlineAlert tone="warning" title="Possible duplicates in the catalogue">
            {duplicateWords(duplicates)}
          </InlineAlert>
        )}
        <Outcome of={decision} />
        <ReasonField
          of={reason}
          label="Reason (required to ask for changes or not accept; the merchant sees it)"
        />
        <Row wrap gap={2}>
          <Button size="sm" disabled={decision.busy} onPress={() => decision.open('approve')}>
            {health ? 'Product is correct — approve' : 'Approve and add'}
          </Button>
          {WITH_REASON.map(({ action, label }) => (
            <Button
              key={action}
              size="sm"
              variant="secondary"
              disabled={decision.busy || !reason.enough}
              onPress={() => decision.open(action)}
            >
              {label}
            </Button>
          ))}
        </Row>
        <DecisionDialog
          of={decision}
          words={(action) => ({
            title: 'Save product decision?',
            body: decisionWords(name, action, reasonFor(action)),
          })}
          onDone={onDecided}
        />
      </Stack>
    </Card>
  );
}
