import { ThemedText, TOKENS, useSafeInsets, useTheme } from '@vemora/ui';
import { View } from 'react-native';
import { FloatingMessages } from '../../desk-kit/outcome/FloatingMessages';
import { ChromeButton } from './ChromeButton';

interface Props {
  title: string;
  menuOpen: boolean;
  onMenu: () => void;
}

/** The bar over narrow screens: the way to the menu, and where one is. */
export function TopBar({ title, menuOpen, onMenu }: Props) {
  const theme = useTheme();
  const insets = useSafeInsets();
  return (
    <View
      role="banner"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: TOKENS.space[2],
        minHeight: 56 + insets.top,
        paddingTop: insets.top,
        paddingHorizontal: TOKENS.space[2],
        backgroundColor: theme.chrome,
        // Of long messages, the end reaches below it.
        zIndex: 1,
      }}
    >
      <ChromeButton icon="menu" label="Open menu" hideLabel expanded={menuOpen} onPress={onMenu} />
      <ThemedText variant="heading" style={{ flex: 1, color: theme.chromeText }}>
        {title}
      </ThemedText>
      <View
        pointerEvents="box-none"
        style={{
          position: 'absolute',
          top: insets.top,
          // The button stays free.
          left: TOKENS.touchTarget + 2 * TOKENS.space[2],
          right: TOKENS.space[2],
        }}
      >
        <FloatingMessages single />
      </View>
    </View>
  );
}
