import { Animated } from 'react-native';

/** A phone's system moves things by itself, unseen by tests; this lets the script do it instead. */
export function moveInScript() {
  const { timing } = Animated;
  jest
    .spyOn(Animated, 'timing')
    .mockImplementation((value, config) => timing(value, { ...config, useNativeDriver: false }));
}
