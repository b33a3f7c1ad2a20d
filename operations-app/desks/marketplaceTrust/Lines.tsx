import { ListGroup, spacing, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';

interface Props {
  of: readonly { id: string; line: string; muted?: boolean }[];
  /** Said where there is none. */
  none?: string;
}

/** Records in a line each, as the service writes them. */
export const Lines = ({ of: lines, none }: Props) =>
  lines.length ? (
    <ListGroup>
      {lines.map(({ id, line, muted }) => (
        <ThemedText
          key={id}
          variant="bodySmall"
          tone={muted ? 'muted' : 'default'}
          selectable
          style={styles.line}
        >
          {line}
        </ThemedText>
      ))}
    </ListGroup>
  ) : (
    none && (
      <ThemedText variant="bodySmall" tone="muted">
        {none}
      </ThemedText>
    )
  );

const styles = StyleSheet.create({
  line: { paddingHorizontal: spacing(4), paddingVertical: spacing(2) },
});
