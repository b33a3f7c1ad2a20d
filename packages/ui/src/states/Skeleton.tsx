import { useEffect, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  Platform,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useReducedMotion } from '../platform/reducedMotion';
import { contrastRatio } from '../theme/contrast';
import { useTheme } from '../theme/ThemeProvider';
import type { Theme } from '../theme/themes';
import { TOKENS } from '../theme/tokens';

const FADED = 0.55;
const HALF_PULSE_MS = 700;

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
  const opacity = usePulse();
  return (
    <Animated.View
      aria-hidden
      style={[
        { width, height, borderRadius: radius, backgroundColor: fillOf(theme) },
        style,
        { opacity },
      ]}
    />
  );
}

function usePulse(): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(1));
  const still = useReducedMotion();
  useEffect(() => {
    if (still) return;
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: HALF_PULSE_MS,
        useNativeDriver: Platform.OS !== 'web',
      });
    const pulse = Animated.loop(Animated.sequence([fadeTo(FADED), fadeTo(1)]));
    pulse.start();
    return () => {
      pulse.stop();
      opacity.setValue(1);
    };
  }, [opacity, still]);
  return opacity;
}
