import {
  Badge,
  Button,
  focusRing,
  Grid,
  type Interaction,
  Pressable,
  Row,
  Select,
  Stack,
  ThemedText,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DefaultsProposal, GeneratedDefaults } from '../../../api/shipping/shippingDefaults';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { spacedCode } from '../../../desk-kit/words';
import { BatchForm } from './BatchForm';
import {
  batchOf,
  generatedWords,
  isImportable,
  PROPOSAL_STATUS_TONES,
  proposalWords,
} from './proposalRules';

const STATUSES = [
  { value: '', label: 'All' },
  { value: 'AUTO_ELIGIBLE', label: 'Eligible (low risk)' },
  { value: 'REVIEW_REQUIRED', label: 'Needs review' },
  { value: 'INSUFFICIENT_EVIDENCE', label: 'Evidence missing' },
  { value: 'REJECTED', label: 'Rejected' },
] as const;

const PROPOSALS_SHOWN = 150;

interface Props {
  of: GeneratedDefaults;
  /** Categories that the worker has taken out of the batch. */
  struckOut: string[];
  onStrikeOut: (categoryIds: string[]) => void;
  onPick: (categoryId: string) => void;
}

/** What the generator proposes, and the batch that goes to the City Manager. */
export function Proposals({ of: generated, struckOut, onStrikeOut, onPick }: Props) {
  const [status, setStatus] = useState<(typeof STATUSES)[number]['value']>('');
  const shown = generated.proposals
    .filter((proposal) => !status || proposal.status === status)
    .slice(0, PROPOSALS_SHOWN);
  return (
    <>
      <ThemedText variant="bodySmall">{generatedWords(generated)}</ThemedText>
      <Grid minColumnWidth={280} maxColumns={2} gap={2}>
        <Select label="Show" options={STATUSES} value={status} onValueChange={setStatus} />
      </Grid>
      <Stack gap={3}>
        {shown.map((proposal) => (
          <Proposal
            key={proposal.categoryId}
            of={proposal}
            struckOut={struckOut.includes(proposal.categoryId)}
            onStrikeOut={(out) =>
              onStrikeOut(
                out
                  ? [...struckOut, proposal.categoryId]
                  : struckOut.filter((id) => id !== proposal.categoryId),
              )
            }
            onPick={onPick}
          />
        ))}
      </Stack>
      <BatchForm batch={batchOf(generated.proposals, struckOut)} />
    </>
  );
}

interface ProposalProps {
  of: DefaultsProposal;
  struckOut: boolean;
  onStrikeOut: (out: boolean) => void;
  onPick: (categoryId: string) => void;
}

function Proposal({ of: proposal, struckOut, onStrikeOut, onPick }: ProposalProps) {
  const { text } = useTheme();
  const { status, categoryId } = proposal;
  return (
    <ActionsBeside
      actions={
        isImportable(proposal) && (
          <Button size="sm" variant="secondary" onPress={() => onStrikeOut(!struckOut)}>
            {struckOut ? 'Rejected - include again' : 'Reject'}
          </Button>
        )
      }
    >
      <Row wrap gap={2} lineGap={2} align="flex-start">
        <Badge tone={PROPOSAL_STATUS_TONES[status] ?? 'info'}>{spacedCode(status)}</Badge>
        <Pressable
          role="button"
          onPress={() => onPick(categoryId)}
          style={({ focused }: Interaction) => [styles.words, focused && focusRing(text)]}
        >
          <ThemedText variant="bodySmall">{proposalWords(proposal)}</ThemedText>
        </Pressable>
      </Row>
    </ActionsBeside>
  );
}

const styles = StyleSheet.create({
  // On a phone below its badge, in place of a column for single words.
  words: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 0,
    flexBasis: 200,
    borderRadius: TOKENS.radius.sm,
  },
});
