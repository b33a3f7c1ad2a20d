import { ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import type { CatalogueProposal } from '../../../api/catalogueReview/catalogueProposals';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenButton } from '../../../desk-kit/layout/OpenButton';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import type { Queue } from '../../../desk-kit/read/useQueue';
import type { catalogueProposals } from '../queries';
import { ProposalCard } from './ProposalCard';
import { proposerOf } from './proposalWords';

interface Props {
  of: readonly CatalogueProposal[];
  /** Holds which review is open. */
  queue: Pick<Queue<object>, 'selected' | 'select' | 'close'>;
  /** The page that they stand on. */
  read: ReturnType<typeof catalogueProposals>;
  /** The page is being read: nothing on it can be decided. */
  reading: boolean;
}

export const WaitingProposals = ({ of: proposals, queue, read, reading }: Props) => (
  <RecordList of={proposals} rowKey="proposal_id">
    {(proposal) => {
      const { proposal_id, name } = proposal;
      const open = queue.selected === proposal_id;
      return (
        <OpenedInSight openInRow={open}>
          <ListEntry>
            <ActionsBeside
              name={name}
              actions={
                <OpenButton
                  disabled={reading}
                  onPress={() => (open ? queue.close() : queue.select(proposal_id))}
                >
                  {open ? 'Close review' : 'Review product'}
                </OpenButton>
              }
            >
              <ThemedText>{`${name} · ${proposerOf(proposal)}`}</ThemedText>
            </ActionsBeside>
            {/* Only out of sight, so that a typed reason is there again. */}
            {open && (
              <View style={{ display: reading ? 'none' : 'contents' }}>
                <ProposalCard of={proposal} read={read} onDecided={queue.close} />
              </View>
            )}
          </ListEntry>
        </OpenedInSight>
      );
    }}
  </RecordList>
);
