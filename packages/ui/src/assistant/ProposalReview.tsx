import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { Row } from '../layout/Arrange';
import type { AssistantProposal } from './assistantThreadApi';

interface Props {
  proposal: AssistantProposal;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Shows what would change before it does. */
export const ProposalReview = ({ proposal, onConfirm, onCancel }: Props) => (
  <Card testID="assistant-review-card" style={{ gap: 8 }}>
    <ThemedText variant="subheading">Review before it happens</ThemedText>
    <ThemedText testID="assistant-review-label">{proposal.label}</ThemedText>
    <ThemedText variant="bodySmall" tone="muted">
      Nothing changes until you confirm. Your permission is checked again when it runs.
    </ThemedText>
    <Row wrap gap={2}>
      <Button onPress={onConfirm} testID="assistant-review-confirm">
        Confirm
      </Button>
      <Button variant="secondary" onPress={onCancel} testID="assistant-review-cancel">
        Cancel
      </Button>
    </Row>
  </Card>
);
