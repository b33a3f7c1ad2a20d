import { Text, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';

interface Props {
  /** Whose it is, such as "Customer". */
  of: string;
  id: string;
}

/** The id of a record, which tools of other desks ask for. A click selects it alone, without its label. */
export const RecordId = ({ of, id }: Props) => (
  <ThemedText variant="bodySmall" tone="muted" selectable>
    {`${of} id: `}
    <Text style={styles.id}>{id}</Text>
  </ThemedText>
);

// Safari knows it by a prefix, which only styles that are made here get.
const styles = StyleSheet.create({ id: { userSelect: 'all' } });
