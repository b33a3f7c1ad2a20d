import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '../../components/Card';
import { ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing } from '../../theme/tokens';

interface Props {
  title: string;
  children: ReactNode;
}

/** One card of the screen. */
export const Section = ({ title, children }: Props) => (
  <Card style={styles.card}>
    <ThemedText variant="heading">{title}</ThemedText>
    {children}
  </Card>
);

export function Divider() {
  const { border } = useTheme();
  return <View aria-hidden style={[styles.divider, { backgroundColor: border }]} />;
}

const styles = StyleSheet.create({
  card: { gap: spacing(2) },
  divider: { height: 1 },
});
