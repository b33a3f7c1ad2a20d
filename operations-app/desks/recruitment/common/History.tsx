import { formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentEvent } from '../../../api/recruitment/recruitmentRecords';
import { joined } from '../../../desk-kit/words';
import { actionLabel, workerOr } from './recruitmentWords';

interface Props {
  entries: readonly RecruitmentEvent[];
  /** Said where there are none. */
  empty?: string;
}

/** What was done with a record, and by whom. */
export function History({ entries, empty = 'Nothing recorded yet.' }: Props) {
  if (entries.length === 0) return <ThemedText tone="muted">{empty}</ThemedText>;
  return (
    <Stack gap={3}>
      {entries.map(({ eventId, action, at, by, note, reference, vacancyTitle }) => (
        <Stack key={eventId} gap={0}>
          <ThemedText variant="subheading">
            {joined(actionLabel(action), reference, vacancyTitle)}
          </ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            {joined(formatDateTime(at), workerOr(by))}
          </ThemedText>
          {note && <ThemedText variant="bodySmall">{note}</ThemedText>}
        </Stack>
      ))}
    </Stack>
  );
}
