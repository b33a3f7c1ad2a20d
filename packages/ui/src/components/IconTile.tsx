import { StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../theme/themes';
import { TOKENS } from '../theme/tokens';

interface Props {
  icon: IconName;
  iconSize: number;
  /** Width and height of the ground. */
  size: number;
  /** The icon and its ground are tints of it. */
  color: string;
  round?: boolean;
}

/** An icon on a tinted ground. */
export function IconTile({ icon, iconSize, size, color, round = false }: Props) {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.tile,
        round && styles.round,
        { width: size, height: size, backgroundColor: tintBackground(color, theme, 14) },
      ]}
    >
      <Icon name={icon} size={iconSize} color={tintForeground(color, theme)} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: TOKENS.radius.md },
  round: { borderRadius: TOKENS.radius.pill },
});
