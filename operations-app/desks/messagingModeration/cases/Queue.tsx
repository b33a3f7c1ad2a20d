import { Badge, Button, formatDateTime, SearchField, Tabs, ThemedText } from '@vemora/ui';
import type {
  CaseStatus,
  ModerationCaseRow,
} from '../../../api/messagingModeration/commerceProtection';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, orDash, withDecimals } from '../../../desk-kit/words';
import { type PanelProps, statusTabs } from '../protectionPlace';
import { moderationCases } from '../queries';

/** The service lists no more. */
const MOST_ROWS = 200;

const rowLine = ({ score, attempt_count, pending_incidents, created_at }: ModerationCaseRow) =>
  joined(
    `Score ${withDecimals(score, 1)}`,
    `${orDash(attempt_count)} detected attempt(s)`,
    `${orDash(pending_incidents)} awaiting a finding`,
    `opened ${formatDateTime(created_at)}`,
  );

/** The cases of suspected trade outside the marketplace, by their status. */
export function Queue({ place }: PanelProps) {
  const tabs = statusTabs<CaseStatus>(place, [
    { key: 'OPEN', label: 'Open' },
    { key: 'CONFIRMED', label: 'Confirmed' },
    { key: 'REVIEWED', label: 'Reviewed' },
    { key: 'DISMISSED', label: 'Dismissed' },
  ]);
  const { search } = useQueue(place, { least: 1 });
  const read = useRead(moderationCases(tabs.active));
  const matching = (rows: ModerationCaseRow[]) =>
    rows.filter(({ subject_label, flag_id }) =>
      matchesResolutionSearch(search.text, `${subject_label} ${flag_id}`),
    );
  return (
    <>
      <Tabs {...tabs} accessibilityLabel="Case status" />
      <SearchField
        label="Find person or business in this list"
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
      />
      <DeskRead
        of={read}
        compact
        errorTitle="Could not load the cases."
        empty={{ title: `No ${tabs.active.toLowerCase()} messaging cases.` }}
      >
        {(rows) => (
          <>
            {rows.length === MOST_ROWS && (
              <ThemedText variant="bodySmall" tone="muted">
                Showing up to 200 recent cases. Older cases may not be included.
              </ThemedText>
            )}
            <RecordList
              of={matching(rows)}
              rowKey="flag_id"
              empty={{ icon: 'search', title: 'Nothing matches that search.' }}
            >
              {(row) => (
                <ListEntry>
                  <RecordLine
                    title={row.subject_label}
                    mark={<CaseBadges row={row} />}
                    lines={[rowLine(row)]}
                    actions={
                      <Button
                        variant="secondary"
                        size="sm"
                        {...place.linkTo({ caseId: row.flag_id })}
                      >
                        Open case
                      </Button>
                    }
                  />
                </ListEntry>
              )}
            </RecordList>
          </>
        )}
      </DeskRead>
    </>
  );
}

const CaseBadges = ({ row }: { row: ModerationCaseRow }) => (
  <>
    {row.escalated && <Badge tone="alert">Senior review</Badge>}
    {row.prioritized && <Badge tone="alert">Prioritized</Badge>}
    {row.restricted_until && (
      <Badge>{`Restricted until ${formatDateTime(row.restricted_until)}`}</Badge>
    )}
  </>
);
