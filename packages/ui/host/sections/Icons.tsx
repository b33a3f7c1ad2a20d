/*
 * Shows the logo in its sizes on two grounds of the theme, and below it each icon with its name.
 * The icons come from ICON_NAMES, so a name added there appears here without a change.
 */
import { StyleSheet, View } from 'react-native';
import { Logo } from '../../src/branding/Logo';
import { ThemedText } from '../../src/components/Text';
import { Icon } from '../../src/icons/Icon';
import { ICON_NAMES } from '../../src/icons/iconNames';
import { Row, Stack } from '../../src/layout/Arrange';
import { useTheme } from '../../src/theme/ThemeProvider';

const SIZES = ['sm', 'md', 'lg'] as const;

export function Icons() {
  // On chrome the logo gets an undefined colour and falls back on its own; on surface it is given
  // the text colour. The background is the row's key too, so the two have to differ within a
  // theme.
  const { chrome, surface, text } = useTheme();
  return (
    <Stack>
      {[
        { background: chrome, color: undefined },
        { background: surface, color: text },
      ].map((ground) => (
        <Row
          key={ground.background}
          wrap
          style={[styles.ground, { backgroundColor: ground.background }]}
        >
          {SIZES.map((size) => (
            <Logo key={size} size={size} {...ground} product="Ops" showTagline />
          ))}
        </Row>
      ))}
      <Row wrap>
        {ICON_NAMES.map((name) => (
          <View key={name} style={styles.icon}>
            <Icon name={name} size={24} />
            <ThemedText variant="caption" numberOfLines={1}>
              {name}
            </ThemedText>
          </View>
        ))}
      </Row>
    </Stack>
  );
}

/**
 * May stand below the component because it is read only on rendering, after the module has run.
 */
const styles = StyleSheet.create({
  ground: { padding: 16 },
  icon: { width: 96, alignItems: 'center', gap: 4 },
});
