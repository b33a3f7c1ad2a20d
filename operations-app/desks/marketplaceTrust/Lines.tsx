import { spacing, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { RecordList } from '../../desk-kit/layout/RecordList';

interface Props {
  of: readonly { id: string; line: string; muted?: boolean }[];
  /** Said where there is none. */
  none?: string;
}

/** Records in a line each, as the service writes them. */
export const Lines = ({ of: lines, none }: Props) => (
  <RecordList of={lines} rowKey="id" empty={none}>
    {({ line, muted }) => (
      <ThemedText
        variant="bodySmall"
        tone={muted ? 'muted' : 'default'}
        selectable
        style={styles.line}
      >
        {line}
      </ThemedText>
    )}
  </RecordList>
);

const styles = StyleSheet.create({
  line: { paddingHorizontal: spacing(4), paddingVertical: spacing(2) },
});
