import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { coverTitle } from '../platform/addressBar';
import { useTheme } from '../theme/ThemeProvider';
import { AboveLockPlace } from './AboveLock';
import { FullScreenLayer } from './FullScreenLayer';

interface Props {
  /**
   * What opens the lock. While it is there, nothing else can be seen or reached; nor while it is
   * undefined, that is not known yet. Null lets the screens be seen.
   */
  lock: ReactNode;
  /** The screens. They stay as they are while they are locked. */
  children: ReactNode;
}

const stay = () => {};

export function LockableScreens({ lock, children }: Props) {
  const { chrome } = useTheme();
  const unseen = lock !== null;
  useEffect(() => (unseen ? coverTitle('Vemora') : undefined), [unseen]);
  return (
    <>
      <View aria-hidden={unseen} style={[styles.screens, unseen && styles.unseen]}>
        {children}
      </View>
      {lock && (
        <FullScreenLayer name="Vemora is locked" color={chrome} onRequestClose={stay}>
          {lock}
          <AboveLockPlace />
        </FullScreenLayer>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  screens: { flex: 1, minHeight: 0 },
  // The cover may come up a moment later than the screens are drawn.
  unseen: { opacity: 0 },
});
