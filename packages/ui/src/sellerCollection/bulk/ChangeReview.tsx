/*
 * Shows the preview of a bulk change, its totals and each listing's value before and after, and
 * lets the seller apply it or go back. Applying passes the very `reviewed` object that was
 * rendered to `bulk.apply`. Where `mayBeDone` is set, the remark that nothing has changed gives
 * way to a warning that the change was already sent.
 */
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { formatUgx } from '../../format/format';
import { Row, Stack } from '../../layout/Arrange';
import type { PreviewItem } from '../collectionRecords';
import { codeWords } from '../itemTexts';
import type { BulkChange } from './useBulkChange';

/**
 * Limits the display only: of 250 items 200 are shown, followed by "…and 50 more.", while the
 * numbers in the text and on the button come from the summary.
 */
const MOST_SHOWN = 200;

/**
 * For these actions the values before and after are written as amounts of money. Values of any
 * other action go through `codeWords`, so a new action that changes prices has to be added here.
 */
const PRICE_CHANGES = ['SET_PRICE', 'ADJUST_PRICE_PERCENT'];

interface Props {
  of: BulkChange;
  reviewed: NonNullable<BulkChange['reviewed']>;
  offline: boolean;
}

/** What a change would do, before anything is done. */
export function ChangeReview({ of: bulk, reviewed, offline }: Props) {
  const { action, summary, items } = reviewed.preview;
  const { eligible, blocked, withWarnings } = summary;
  // The action may be missing from those offered, in which case the heading falls back to the
  // words of its code.
  const label = bulk.actions.find((offered) => offered.action === action)?.label;
  const notes = withWarnings > 0 ? ` · ${withWarnings} with a note` : '';
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">{`Review: ${label ?? codeWords(action)}`}</ThemedText>
      <ThemedText>
        {`${eligible} will change · ${blocked} will not${notes}.${reviewed.mayBeDone ? '' : ' Nothing has changed yet.'}`}
      </ThemedText>
      {reviewed.mayBeDone && (
        <InlineAlert tone="warning">
          This was sent already and may have gone through. Apply it again to find out: nothing
          changes twice.
        </InlineAlert>
      )}
      <Stack gap={3} testID="collection-preview-items">
        {items.slice(0, MOST_SHOWN).map((item) => (
          <Previewed key={item.id} item={item} isPrice={PRICE_CHANGES.includes(action)} />
        ))}
        {items.length > MOST_SHOWN && (
          <ThemedText tone="muted">{`…and ${items.length - MOST_SHOWN} more.`}</ThemedText>
        )}
      </Stack>
      <Row wrap gap={2}>
        <Button
          loading={bulk.busy}
          disabled={offline || !bulk.mayApply || eligible === 0}
          onPress={() => bulk.apply(reviewed)}
          testID="collection-apply"
        >
          {`Apply to ${eligible}`}
        </Button>
        <Button variant="secondary" disabled={bulk.busy} onPress={bulk.leaveReview}>
          Back
        </Button>
      </Row>
    </Stack>
  );
}

/**
 * Zero, `false` and an empty text aren't blank here, so a price of 0 is still shown as an amount.
 */
const isBlank = (value: unknown) => value === null || value === undefined;

function Previewed({ item, isPrice }: { item: PreviewItem; isPrice: boolean }) {
  // The line with both values is left out only if both are blank. If just one is, it is written as
  // a dash: from nothing to 5000 shows "-" before the arrow and the amount after it.
  const { before, after, commission } = item;
  const written = (value: PreviewItem['before']) => {
    if (isBlank(value) || value === '') return '-';
    // `String` lets values that aren't text go through `codeWords` too.
    return isPrice ? formatUgx(value) : codeWords(String(value));
  };
  return (
    <Stack gap={1}>
      <Row wrap gap={2}>
        <Badge tone={item.eligible ? 'success' : 'neutral'}>
          {item.eligible ? 'Will change' : 'No change'}
        </Badge>
        <ThemedText variant="label">{item.name || item.id}</ThemedText>
      </Row>
      {!(isBlank(before) && isBlank(after)) && (
        <ThemedText variant="bodySmall">{`${written(before)} → ${written(after)}`}</ThemedText>
      )}
      {commission && (
        <ThemedText variant="bodySmall" tone="muted">
          {`Vemora commission ${commission.rate_percent}% = ${formatUgx(commission.commission)}, you receive ${formatUgx(commission.proceeds)}`}
        </ThemedText>
      )}
      {item.reason && <ThemedText variant="bodySmall">{item.reason}</ThemedText>}
      {item.warnings?.map((warning) => (
        <ThemedText key={warning} variant="bodySmall">{`Note: ${warning}`}</ThemedText>
      ))}
    </Stack>
  );
}
