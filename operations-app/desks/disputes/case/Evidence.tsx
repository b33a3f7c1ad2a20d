import { Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import type { DisputeCase } from '../../../api/disputes/disputes';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import { evidenceNotes, evidenceText } from './caseWords';
import { OpenEvidence } from './OpenEvidence';

/** What both sides have handed in. */
export const Evidence = ({ c }: { c: DisputeCase }) => (
  <Card>
    <Section title={`Evidence (${c.evidence.length}), oldest first`}>
      <RecordList of={c.evidence} rowKey="evidence_id" empty="No evidence submitted.">
        {(item) => (
          <ListEntry>
            <OpenEvidence
              orderId={c.order_id}
              evidenceId={item.evidence_id}
              canOpen={item.can_open}
            >
              <ThemedText>{evidenceText(item)}</ThemedText>
              <ThemedText variant="bodySmall" tone="muted">
                {joined(
                  item.submitted_by,
                  item.evidence_type,
                  formatDateTime(item.submitted_at),
                  ...evidenceNotes(item),
                )}
              </ThemedText>
            </OpenEvidence>
          </ListEntry>
        )}
      </RecordList>
    </Section>
  </Card>
);
