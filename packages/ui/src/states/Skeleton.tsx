import { useEffect, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  Platform,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useReducedMotion } from '../platform/reducedMotion';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';

const FADED = 0.55;
const HALF_PULSE_MS = 700;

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
        { width, height, borderRadius: radius, backgroundColor: theme.neutralBg },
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
