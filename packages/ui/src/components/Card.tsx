import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PartBoundary } from '../states/PartBoundary';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';

export interface CardProps {
  elevation?: keyof typeof TOKENS.elevation;
  padding?: keyof typeof PADDING;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

const PADDING = { none: 0, sm: 12, md: 16, lg: 24 } as const;

export function Card({
  elevation = 'resting',
  padding = 'md',
  style,
  testID,
  children,
}: CardProps) {
  const theme = useTheme();
  return (
    <View
      testID={testID}
      style={[
        styles.card,
        TOKENS.elevation[elevation],
        elevation === 'raised' && styles.raised,
        {
          backgroundColor: theme.elevated,
          borderColor: theme.border,
          padding: PADDING[padding],
        },
        style,
      ]}
    >
      <PartBoundary resetKey={children}>{children}</PartBoundary>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: TOKENS.radius.lg, shadowColor: TOKENS.shadowColor },
  raised: { borderRadius: TOKENS.radius.xl },
});
