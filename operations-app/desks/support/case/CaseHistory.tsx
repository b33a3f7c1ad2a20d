import { formatDateTime, Section, ThemedText } from '@vemora/ui';
import type { SupportCaseRecord } from '../../../api/support';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { joined } from '../../../desk-kit/words';

/** Who did what with the case, and why. */
export const CaseHistory = ({ of: entries }: { of: SupportCaseRecord['history'] }) => (
  <Unfold words={{ show: 'Show history', hide: 'Hide history' }}>
    <Section title="History">
      {entries.map(({ at, kind, actor_type, actor_id, reason }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two things may happen at once
        <ThemedText key={index} variant="bodySmall">
          {joined(
            formatDateTime(at),
            kind,
            actor_id ? `${actor_type} ${actor_id}` : actor_type,
            reason,
          )}
        </ThemedText>
      ))}
    </Section>
  </Unfold>
);
