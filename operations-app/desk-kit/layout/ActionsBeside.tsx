import { Row } from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRecordName } from '../outcome/NamedRecord';

interface Props {
  /** The record, where its buttons sound like those of others: screen readers say it before them. */
  name?: string;
  actions?: ReactNode;
  children: ReactNode;
}

/** Words with their buttons at the end of the line, or below where there is no room. */
export function ActionsBeside({ name, actions, children }: Props) {
  const around = useRecordName();
  const isNamed = around && name?.startsWith(around);
  return (
    <Row wrap gap={2} justify="space-between">
      <View style={styles.words}>{children}</View>
      {actions && (
        <Row label={isNamed ? undefined : name} wrap gap={2} style={styles.actions}>
          {actions}
        </Row>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 200, minWidth: 0, gap: 2 },
  // Many buttons go on in further lines instead of out of the page.
  actions: { flexShrink: 1, maxWidth: '100%' },
});
