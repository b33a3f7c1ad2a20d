import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useOpenedInSight } from './useOpenedInSight';

/** Around a record that opens below a list, which may be longer than the screen. */
export const OpenedInSight = ({ children }: { children: ReactNode }) => (
  <View ref={useOpenedInSight()} collapsable={false}>
    {children}
  </View>
);
