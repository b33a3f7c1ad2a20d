import { StyleSheet } from 'react-native';
import { ThemedText } from '../../components/Text';

interface Props {
  /** Larger, for people who are new to this. */
  comfortable: boolean;
  children: string;
}

/** What somebody wrote; it can be copied. */
export const MessageText = ({ comfortable, children }: Props) => (
  <ThemedText selectable style={comfortable && styles.comfortable}>
    {children}
  </ThemedText>
);

const styles = StyleSheet.create({ comfortable: { fontSize: 17, lineHeight: 24 } });
