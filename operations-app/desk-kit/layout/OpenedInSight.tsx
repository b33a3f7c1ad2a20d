import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useOpenedInSight } from './useOpenedInSight';

interface Props {
  /** See `useOpenedInSight`. */
  openInRow?: boolean;
  children: ReactNode;
}

/** Around a record that opens below a list, which may be longer than the screen, or around its row. */
export const OpenedInSight = ({ openInRow, children }: Props) => (
  <View ref={useOpenedInSight(openInRow)} collapsable={false}>
    {children}
  </View>
);
