import { Button, Row, SearchField, Stack, Tabs } from '@vemora/ui';
import { useState } from 'react';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { DottedChoice } from '../../../desk-kit/layout/DottedChoice';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { dotted } from '../../../desk-kit/words';
import {
  ASSIGNEE_CHOICES,
  PRIORITY_CHOICES,
  SUPPORT_DESK_TABS,
  type SupportFilters,
} from './supportViews';

interface Props {
  queue: Queue<NonNullable<AppStackParams['SupportQueue']>>;
  filters: SupportFilters;
  /** Cases by tab, where they can be told. */
  counts?: Readonly<Record<string, number>>;
}

/** What narrows the queue: its tab, a search, and further choices that are mostly hidden. */
export function QueueFilters({ queue: { filter, search }, filters, counts }: Props) {
  const { tab, priority = '', assigned = '' } = filters;
  // Nobody may miss that a copied address has narrowed the queue.
  const [more, setMore] = useState(Boolean(priority || assigned));
  return (
    <Stack gap={3}>
      <Tabs
        variant="pill"
        accessibilityLabel="Cases"
        tabs={SUPPORT_DESK_TABS.map(({ value, label }) => ({
          key: value,
          label: dotted(counts ? `${label} ${counts[value] ?? 0}` : label, value === tab),
        }))}
        active={tab}
        onChange={(next) => filter({ tab: next })}
      />
      <Row gap={2}>
        <SearchField
          label="Search support cases"
          placeholder="Search case, order or customer"
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
          style={{ minWidth: 0 }}
        />
        <Button variant="secondary" size="sm" onPress={() => setMore(!more)}>
          {more ? 'Hide filters' : 'More filters'}
        </Button>
      </Row>
      {more && (
        <>
          <DottedChoice
            label="Priority"
            options={PRIORITY_CHOICES}
            value={priority}
            onValueChange={(next) => filter({ priority: next || undefined })}
          />
          <DottedChoice
            label="Assigned to"
            options={ASSIGNEE_CHOICES}
            value={assigned}
            onValueChange={(next) => filter({ assigned: next || undefined })}
          />
        </>
      )}
    </Stack>
  );
}
