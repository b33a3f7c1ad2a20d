import {
  Badge,
  focusRing,
  type Interaction,
  Pressable,
  RemoteImage,
  Row,
  spacing,
  ThemedText,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getBaseUrl } from '../../../core/serviceAccess';
import { QueueRow } from '../../../desk-kit/layout/QueueRow';
import { categoryLine, OUT_OF_SIGHT } from '../categoryWords';
import type { ListedNode } from './catalogueIndex';

interface Props extends ListedNode {
  selected: boolean;
  href?: string;
  onToggle: (id: string) => void;
  onSelect: (id: string) => void;
}

const INDENT = 18;

/** Remembered, since thousands may show while one of them is chosen. */
export const CategoryRow = memo(function CategoryRow({
  node,
  depth,
  expanded,
  selected,
  href,
  onToggle,
  onSelect,
}: Props) {
  const theme = useTheme();
  const state = OUT_OF_SIGHT[node.status];
  return (
    <View style={[styles.row, { paddingLeft: INDENT * depth }]}>
      {node.level < 3 ? (
        <Pressable
          role="button"
          aria-label={expanded ? 'Collapse' : 'Expand'}
          aria-expanded={expanded}
          onPress={() => onToggle(node.id)}
          style={({ hovered, focused }: Interaction) => [
            styles.toggle,
            hovered && { backgroundColor: theme.neutralBg },
            focused && focusRing(theme.text, -2),
          ]}
        >
          <ThemedText tone="muted">{expanded ? '−' : '+'}</ThemedText>
        </Pressable>
      ) : (
        <View style={styles.toggle} />
      )}
      <View style={styles.category}>
        <QueueRow
          selected={selected}
          needsAttention={false}
          href={href}
          onPress={() => onSelect(node.id)}
        >
          <Row>
            <RemoteImage
              uri={node.image_url}
              fallbackUri={node.image_fallback_url}
              baseUrl={getBaseUrl()}
              retryKey={node.version}
              fallback={<View style={[styles.picture, { backgroundColor: theme.neutralBg }]} />}
              style={styles.picture}
            />
            <View style={styles.words}>
              <Row wrap gap={2}>
                <ThemedText variant="subheading">{node.name}</ThemedText>
                {state && <Badge tone={state.tone}>{state.label}</Badge>}
              </Row>
              <ThemedText variant="caption" tone="muted">
                {categoryLine(node)}
              </ThemedText>
            </View>
          </Row>
        </QueueRow>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch' },
  toggle: { width: TOKENS.touchTarget, alignItems: 'center', justifyContent: 'center' },
  category: { flex: 1, minWidth: 0 },
  picture: { width: 32, height: 32, borderRadius: TOKENS.radius.sm },
  words: { flex: 1, minWidth: 0, paddingVertical: spacing(1) },
});
