import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { type Link, linkProps } from '../components/link';
import { Pressable } from '../components/Pressable';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import { Row, Stack } from './Arrange';

export interface BackLinkProps extends Link {
  label: string;
  testID?: string;
}

export function BackLink({ label, href, onPress, testID }: BackLinkProps) {
  const theme = useTheme();
  return (
    <Pressable
      {...linkProps({ href, onPress })}
      role="link"
      aria-label={label}
      testID={testID}
      style={({ hovered, focused }: Interaction) => [
        styles.backLink,
        hovered && { backgroundColor: theme.neutralBg },
        focused && focusRing(theme.text),
      ]}
    >
      <Icon name="chevron-left" size={18} color={theme.textMuted} />
      <ThemedText variant="label" tone="muted">
        {label}
      </ThemedText>
    </Pressable>
  );
}

const MAX_WIDTH = { ...TOKENS.width, full: undefined };

export interface ScreenProps {
  /** How wide the page may get; "full" sets no limit. */
  width?: keyof typeof MAX_WIDTH;
  /** The way to the page above this one. */
  back?: Link & { label: string };
  title?: string;
  /** Shown with a title only, like `actions`. */
  subtitle?: string;
  actions?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The page inside a screen: centred and of limited width, its title on top. */
export function Screen({
  width = 'page',
  back,
  title,
  subtitle,
  actions,
  children,
  style,
  testID,
}: ScreenProps) {
  return (
    <Stack gap={5} testID={testID} style={[styles.page, { maxWidth: MAX_WIDTH[width] }, style]}>
      {back || title ? (
        <Stack gap={1}>
          {back ? <BackLink {...back} /> : null}
          {title ? (
            <Row wrap gap={2}>
              <View style={styles.titleBlock}>
                <ThemedText variant="title">{title}</ThemedText>
                {subtitle ? (
                  <ThemedText variant="bodySmall" tone="muted">
                    {subtitle}
                  </ThemedText>
                ) : null}
              </View>
              {actions ? (
                <Row wrap gap={2} style={styles.actions}>
                  {actions}
                </Row>
              ) : null}
            </Row>
          ) : null}
        </Stack>
      ) : null}
      {children}
    </Stack>
  );
}

const styles = StyleSheet.create({
  backLink: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing(1),
    minHeight: TOKENS.touchTarget,
    paddingRight: spacing(2),
    borderRadius: TOKENS.radius.md,
  },
  page: { width: '100%', alignSelf: 'center' },
  titleBlock: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  actions: { flexShrink: 1 },
});
