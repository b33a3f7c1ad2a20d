import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';
import { Moving } from '../platform/Moving';
import type { Motion } from '../platform/motion';
import { useReducedMotion } from '../platform/reducedMotion';
import { contrastRatio } from '../theme/contrast';
import { useTheme } from '../theme/ThemeProvider';
import type { Theme } from '../theme/themes';
import { TOKENS } from '../theme/tokens';

const PULSE: Motion = [
  { at: 0, opacity: 1 },
  { at: 700, opacity: 0.55 },
  { at: 1400, opacity: 1 },
];

/** On a dark theme's cards its neutral background can't be told from the card. */
const fillOf = ({ neutralBg, elevated, border }: Theme) =>
  contrastRatio(neutralBg, elevated) < 1.1 ? border : neutralBg;

export interface SkeletonProps {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

/** One pulsing bar in place of something that is still being read. */
export function Skeleton({
  width = '100%',
  height = 14,
  radius = TOKENS.radius.sm,
  style,
}: SkeletonProps) {
  const theme = useTheme();
  return (
    <Moving
      motion={PULSE}
      endless
      still={useReducedMotion()}
      aria-hidden
      style={[{ width, height, borderRadius: radius, backgroundColor: fillOf(theme) }, style]}
    />
  );
}
