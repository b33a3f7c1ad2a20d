import type { ReactNode } from 'react';
import { View } from 'react-native';
import { KeptWhileHidden } from './KeptWhileHidden';
import { useDeskStack } from './useDeskStack';

interface Props {
  /** The id of the open record. */
  opened?: string;
  list: ReactNode;
  /** The record. */
  children: ReactNode;
}

/**
 * A list that fills the page, or the open record in its place. Whoever goes back finds the list where they
 * left it; it isn't drawn before it is first shown.
 */
export function ListOrRecord({ opened, list, children }: Props) {
  const { queueRef, detailRef } = useDeskStack(opened, Number.POSITIVE_INFINITY);
  return (
    <View>
      <View ref={queueRef}>
        <KeptWhileHidden shown={!opened}>{list}</KeptWhileHidden>
      </View>
      {opened && (
        // What is typed for one record never shows at the next one.
        <View key={opened} ref={detailRef}>
          {children}
        </View>
      )}
    </View>
  );
}
