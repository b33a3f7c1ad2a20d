import { ThemedText, TOKENS, useSafeInsets, useTheme } from '@vemora/ui';
import { View } from 'react-native';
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
      }}
    >
      <ChromeButton icon="menu" label="Open menu" hideLabel expanded={menuOpen} onPress={onMenu} />
      <ThemedText variant="heading" style={{ flex: 1, color: theme.chromeText }}>
        {title}
      </ThemedText>
    </View>
  );
}
