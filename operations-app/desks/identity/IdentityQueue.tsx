import { keepPreviousData } from '@tanstack/react-query';
import {
  Button,
  ChoiceButtons,
  formatDateTime,
  type Link,
  Row,
  SearchField,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type {
  IdentityCheckSummary,
  IdentityOwner,
  IdentityQueueAnswer,
} from '../../api/identity/identityReview';
import { BulkBar, type BulkDecisionAction } from '../../desk-kit/bulk/BulkBar';
import { SelectBox } from '../../desk-kit/bulk/SelectBox';
import { type Selection, useSelection } from '../../desk-kit/bulk/useSelection';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { KeptWhileHidden } from '../../desk-kit/layout/KeptWhileHidden';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { usePlace } from '../../desk-kit/place/usePlace';
import { currentAnswer } from '../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { knownChoice } from '../../desk-kit/read/knownChoice';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';
import { rowsRead } from '../../desk-kit/read/tabCounts';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { joined, sumOf } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { identityStatus, isWaiting, rowLabel } from './identityWords';
import { identityQueue } from './queries';

/** Which checks are listed, with the statuses that each counts. */
const FILTERS = [
  { value: '', label: 'Waiting', counts: ['PENDING', 'UNDER_REVIEW'] },
  ...['APPROVED', 'MORE_INFORMATION_REQUIRED', 'REJECTED'].map((status) => ({
    value: status,
    label: identityStatus(status),
    counts: [status],
  })),
];

const inBulk = (label: string, decision: string): BulkDecisionAction => ({
  key: decision,
  label,
  serverAction: 'DECIDE',
  inputKey: 'reason',
  extra: { decision },
});
const BULK_ACTIONS = [
  inBulk('Ask for new photos', 'MORE_INFORMATION'),
  inBulk('Reject', 'REJECT'),
] as const;

function filtersWith(answer: IdentityQueueAnswer | undefined) {
  if (!answer) return FILTERS;
  const inStatus = (wanted: string) => answer.counts.find(({ status }) => status === wanted)?.count;
  return FILTERS.map(({ value, label, counts }) => ({
    value,
    label: `${label} (${sumOf(counts.map(inStatus))})`,
  }));
}

interface Props {
  who: IdentityOwner;
  /** No check is open in its place. */
  shown: boolean;
}

/** The identity checks of one kind of partner. */
export function IdentityQueue({ who, shown }: Props) {
  const place = usePlace('RiderIdentity');
  const { params, search, filter } = useQueue(place, { record: 'checkId', least: 0 });
  const status = knownChoice(FILTERS, params.status) ?? '';
  const read = useRead({
    ...identityQueue(who, status),
    enabled: shown,
    placeholderData: keepPreviousData,
  });
  const selection = useSelection();
  const accessUnknown = useActionsHeld();
  const rows = read.isPlaceholderData ? [] : (read.data?.verifications ?? []);
  const found = rows.filter((row) => matchesResolutionSearch(search.text, rowLabel(row)));
  const decidable = found.filter((row) => !row.rider && isWaiting(row));
  return (
    <Stack gap={3}>
      <ChoiceButtons
        label="Status"
        options={filtersWith(currentAnswer(read))}
        value={status}
        onValueChange={(next) => {
          selection.clear();
          filter({ status: next || undefined, q: undefined });
        }}
      />
      <SearchField
        label="Find by name in this list"
        value={search.text}
        onChangeText={(text) => {
          selection.clear();
          search.change(text);
        }}
        onSubmit={search.submit}
      />
      {who === 'pudo' && (
        <KeptWhileHidden shown={!read.isError && !accessUnknown}>
          <BulkBar
            queue="pudo-identity"
            among={decidable.map(({ verification_id }) => verification_id)}
            selection={selection}
            actions={BULK_ACTIONS}
            restsOn={asSeen(identityQueue(who, status), ({ verifications }, ids) =>
              verifications.filter(({ verification_id }) => ids.includes(verification_id)),
            )}
            onDone={() => void read.refetch()}
          />
        </KeptWhileHidden>
      )}
      <DeskRead of={rowsRead(read)} errorTitle="Could not load the identity checks.">
        {() => (
          <RecordList of={found} rowKey="verification_id" empty="No matching identity checks.">
            {(row) => (
              <CheckRow
                of={row}
                selection={who === 'pudo' && isWaiting(row) ? selection : undefined}
                link={place.linkTo({ checkId: row.verification_id })}
              />
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}

interface RowProps {
  of: IdentityCheckSummary;
  /** Absent where it can't be decided together with others. */
  selection?: Selection;
  link: Link;
}

function CheckRow({ of: row, selection, link }: RowProps) {
  const { verification_id: id, status, submitted_at } = row;
  const label = rowLabel(row);
  return (
    <Row gap={1} style={styles.row}>
      {selection && (
        <SelectBox
          label={label}
          checked={selection.has(id)}
          onToggle={() => selection.toggle(id)}
        />
      )}
      <View style={styles.words}>
        <ActionsBeside
          actions={
            <Button variant="secondary" size="sm" accessibilityLabel={`Open ${label}`} {...link}>
              Open
            </Button>
          }
        >
          <ThemedText>
            {joined(
              label,
              identityStatus(status),
              submitted_at && `sent ${formatDateTime(submitted_at)}`,
            )}
          </ThemedText>
        </ActionsBeside>
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 6, paddingHorizontal: 12 },
  words: { flex: 1, minWidth: 0 },
});
