import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { TextOrElement, ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { PartBoundary } from '../states/PartBoundary';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import { Row, Stack } from './Arrange';

export interface SectionProps {
  title?: string;
  description?: string;
  /** A text or an element right after the title, such as a badge with a count. */
  meta?: ReactNode;
  /** Buttons at the end of the title's line. */
  actions?: ReactNode;
  /** Makes the title a switch that hides and shows the content. */
  collapsible?: boolean;
  defaultOpen?: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A titled block of a page. */
export function Section({
  title,
  description,
  meta,
  actions,
  collapsible = false,
  defaultOpen = true,
  children,
  style,
  testID,
}: SectionProps) {
  const [expanded, setExpanded] = useState(defaultOpen);
  // Without a title there is nothing to press, and closed content would be lost.
  const open = expanded || !collapsible || !title;
  const heading = (
    <>
      <ThemedText
        variant="heading"
        accessibilityRole={collapsible ? 'text' : 'header'}
        style={styles.title}
      >
        {title}
      </ThemedText>
      {/* Badges keep to the top of a line; a box of its own centres them beside the title. */}
      {meta ? (
        <View>
          <TextOrElement variant="bodySmall" tone="muted">
            {meta}
          </TextOrElement>
        </View>
      ) : null}
    </>
  );
  return (
    <Stack gap={3} testID={testID} style={style}>
      {title || actions ? (
        <Row wrap gap={2}>
          {title && collapsible ? (
            // Browsers hide a heading inside a button, so the button stands inside the heading.
            <View role="heading" aria-level={2} style={styles.head}>
              <Toggle title={title} open={open} onPress={() => setExpanded(!open)}>
                {heading}
              </Toggle>
            </View>
          ) : null}
          {title && !collapsible ? (
            <Row gap={2} style={styles.head}>
              {heading}
            </Row>
          ) : null}
          {actions ? (
            <Row wrap gap={2} style={styles.actions}>
              {actions}
            </Row>
          ) : null}
        </Row>
      ) : null}
      {open && description ? (
        <ThemedText variant="bodySmall" tone="muted" style={title ? styles.description : undefined}>
          {description}
        </ThemedText>
      ) : null}
      {open ? <PartBoundary resetKey={children}>{children}</PartBoundary> : null}
    </Stack>
  );
}

interface ToggleProps {
  title: string;
  open: boolean;
  onPress: () => void;
  children: ReactNode;
}

function Toggle({ title, open, onPress, children }: ToggleProps) {
  const theme = useTheme();
  return (
    <Pressable
      role="button"
      aria-expanded={open}
      aria-label={`${title}, ${open ? 'collapse' : 'expand'}`}
      onPress={onPress}
      style={({ focused }: Interaction) => [styles.toggle, focused && focusRing(theme.text)]}
    >
      {children}
      <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={theme.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  head: { flexGrow: 1, flexShrink: 1 },
  // A browser would keep a long word whole, beyond the edge.
  title: { flexShrink: 1, minWidth: 0 },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing(2),
    minHeight: TOKENS.touchTarget,
    borderRadius: TOKENS.radius.md,
  },
  actions: { flexShrink: 1, marginLeft: 'auto' },
  description: { marginTop: -spacing(2) },
});
