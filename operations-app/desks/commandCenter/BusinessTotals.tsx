import {
  focusRing,
  Grid,
  type Interaction,
  linkProps,
  Pressable,
  StatCard,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../../desk-kit/navigation';
import type { FigureCard } from './figures';

/** Figures that lead to the desks behind them. */
export function BusinessTotals({ of: cards }: { of: readonly FigureCard[] }) {
  const theme = useTheme();
  const { linkOnTop } = useAppNavigation();
  return (
    <Grid even minColumnWidth={168} maxColumns={5}>
      {cards.map(({ label, value, alert, name, opens }) => {
        const link = linkOnTop(opens.screen, opens.params);
        return (
          <Pressable
            key={label}
            {...linkProps(link)}
            accessibilityRole={link.href === undefined ? 'button' : 'link'}
            accessibilityLabel={name}
            style={({ hovered, pressed, focused }: Interaction) => [
              styles.card,
              (hovered || pressed) && { opacity: 0.8 },
              focused && focusRing(theme.text),
            ]}
          >
            <StatCard label={label} value={value} tone={alert ? 'alert' : 'default'} />
          </Pressable>
        );
      })}
    </Grid>
  );
}

const styles = StyleSheet.create({ card: { flexGrow: 1, borderRadius: TOKENS.radius.lg } });
