import { Card, Stack } from '@vemora/ui';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { UncollectedCase } from '../uncollected/UncollectedCase';
import { CustomerReport } from './CustomerReport';
import { Listing } from './Listing';
import { ModerationCase } from './ModerationCase';
import { ReturnCase } from './ReturnCase';
import type { AnyRecord, RecordView } from './recordViews';

const CARDS = {
  MODERATION: ModerationCase,
  LISTINGS: Listing,
  RETURNS: ReturnCase,
  UNCOLLECTED: UncollectedCase,
  REPORTS: CustomerReport,
};

interface Props {
  view: RecordView;
  of: AnyRecord;
  /** Its list is being read again, and may tell something else of it. */
  hidden: boolean;
}

/** The record that is worked on. */
export function OpenRecord({ view, of: record, hidden }: Props) {
  // A view's list has records of its own kind only.
  const Content = CARDS[view] as unknown as ComponentType<{ of: AnyRecord }>;
  return (
    // It keeps its place, so that nothing jumps, and what was typed in there.
    <View aria-hidden={hidden} style={hidden && styles.hidden}>
      <Card>
        <Stack gap={3}>
          <Content of={record} />
        </Stack>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { opacity: 0, pointerEvents: 'none' } });
