import { Modal, Pressable, useSafeInsets, useTheme } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Platform, ScrollView, useWindowDimensions, View } from 'react-native';

const WIDTH = 300;
const LARGEST_SHARE = 0.86;

interface Props {
  open: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** The menu of narrow screens, over a dimmed area that closes it. */
export function Drawer({ open, onClose, children }: Props) {
  const theme = useTheme();
  const insets = useSafeInsets();
  const window = useWindowDimensions();
  // In a browser the window around is a dialog by itself.
  const panel = Platform.OS !== 'web' && {
    'aria-label': 'Menu',
    'aria-modal': true,
    accessibilityViewIsModal: true,
  };
  return (
    <Modal
      visible={open}
      aria-label="Menu"
      transparent
      animationType="fade"
      onRequestClose={onClose}
    >
      <View style={{ flex: 1, flexDirection: 'row' }}>
        <View
          {...panel}
          style={{ width: insets.left + Math.min(WIDTH, window.width * LARGEST_SHARE) }}
        >
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={{ flex: 1, backgroundColor: theme.chrome }}
            contentContainerStyle={{
              flexGrow: 1,
              paddingTop: insets.top,
              paddingBottom: insets.bottom,
              paddingLeft: insets.left,
            }}
          >
            {children}
          </ScrollView>
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close menu"
          onPress={onClose}
          style={{ flex: 1, backgroundColor: 'rgba(10, 25, 47, 0.45)' }}
        />
      </View>
    </Modal>
  );
}
