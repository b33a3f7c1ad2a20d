import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { endOf, type Moment, type Motion } from './motion';

export interface MovingProps extends ViewProps {
  motion: Motion;
  /** Begins again and again. */
  endless?: boolean;
  /** Shows the end of the movement at once, and stays there. */
  still?: boolean;
}

/**
 * Moves without redrawing: the system runs the movement by itself, also while the application is busy.
 * Movement made by redrawing keeps interrupting the first drawing of a screen.
 */
export function Moving({ motion, endless = false, still = false, style, ...view }: MovingProps) {
  const end = endOf(motion).at;
  const [time] = useState(() => new Animated.Value(still ? end : 0));

  useEffect(() => {
    if (still) {
      time.setValue(end);
      return;
    }
    time.setValue(0);
    const round = Animated.timing(time, {
      toValue: end,
      duration: end,
      easing: Easing.linear,
      useNativeDriver: true,
    });
    const movement = endless ? Animated.loop(round) : round;
    movement.start();
    return () => movement.stop();
  }, [time, end, endless, still]);

  const follow = (look: (moment: Moment) => number) =>
    time.interpolate({ inputRange: motion.map(({ at }) => at), outputRange: motion.map(look) });
  return (
    <Animated.View
      {...view}
      style={[
        style,
        { opacity: follow(({ opacity }) => opacity) },
        motion[0].scale !== undefined && {
          transform: [{ scale: follow(({ scale = 1 }) => scale) }],
        },
      ]}
    />
  );
}
