import { Button, ThemedText } from '@vemora/ui';
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import type { CatalogueProposal } from '../../../api/catalogueReview/catalogueProposals';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { proposerOf } from './proposalWords';

interface Props {
  of: readonly CatalogueProposal[];
  /** Holds which review is open. */
  queue: Pick<Queue<object>, 'selected' | 'select' | 'close'>;
  /** What the latest decision came to, and on which proposal. */
  told: ComponentProps<typeof RecordList>['told'];
  /** The page is being read: nothing on it can be decided. */
  reading: boolean;
  /** What opens inside a proposal. */
  review: (proposal: CatalogueProposal) => ReactNode;
}

export const WaitingProposals = ({ of: proposals, queue, told, reading, review }: Props) => (
  <RecordList of={proposals} rowKey="proposal_id" told={told}>
    {(proposal) => {
      const { proposal_id, name } = proposal;
      const open = queue.selected === proposal_id;
      return (
        <ListEntry>
          <ActionsBeside
            actions={
              <Button
                size="sm"
                variant="secondary"
                disabled={reading}
                onPress={() => (open ? queue.close() : queue.select(proposal_id))}
              >
                {open ? 'Close review' : 'Review product'}
              </Button>
            }
          >
            <ThemedText>{`${name} · ${proposerOf(proposal)}`}</ThemedText>
          </ActionsBeside>
          {/* Only out of sight, so that a typed reason is there again. */}
          {open && (
            <View style={{ display: reading ? 'none' : 'contents' }}>{review(proposal)}</View>
          )}
        </ListEntry>
      );
    }}
  </RecordList>
);
