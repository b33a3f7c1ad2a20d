import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { MovingProps } from './Moving';
import { endOf, type Moment } from './motion';

const transformOf = ({ scale }: Moment) => (scale === undefined ? 'none' : `scale(${scale})`);

/** The browser runs the movement by itself; see the phones' twin. */
export function Moving({ motion, endless = false, still = false, style, ...view }: MovingProps) {
  const place = useRef<View>(null);

  // Before the first picture, which would otherwise show the end.
  useLayoutEffect(() => {
    const element = place.current as unknown as HTMLElement | null;
    if (still || !element?.animate) return;
    const end = endOf(motion).at;
    const looks = motion.map((moment) => ({
      offset: moment.at / end,
      opacity: moment.opacity,
      transform: transformOf(moment),
    }));
    const movement = element.animate(looks, {
      duration: end,
      iterations: endless ? Number.POSITIVE_INFINITY : 1,
    });
    return () => movement.cancel();
  }, [motion, endless, still]);

  const { opacity, scale } = endOf(motion);
  return (
    <View
      {...view}
      ref={place}
      style={[style, { opacity }, scale !== undefined && { transform: [{ scale }] }]}
    />
  );
}
