import { formatDateTime, Section } from '@vemora/ui';
import type { SupportCaseRecord } from '../../../api/support/support';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { joined } from '../../../desk-kit/words';

/** Who did what with the case, and why. */
export const CaseHistory = ({ of: entries }: { of: SupportCaseRecord['history'] }) => (
  <Unfold words={{ show: 'Show history', hide: 'Hide history' }}>
    <Section title="History">
      <Lines
        variant="bodySmall"
        of={entries.map(({ at, kind, actor_type, actor_id, reason }) =>
          joined(
            formatDateTime(at),
            kind,
            actor_id ? `${actor_type} ${actor_id}` : actor_type,
            reason,
          ),
        )}
        none="Nothing recorded yet."
      />
    </Section>
  </Unfold>
);
