import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

/** Goes on to the side: on a phone further lines would push what stands below out of sight. */
export const OneLine = ({ children }: { children: ReactNode }) => (
  <ScrollView
    keyboardShouldPersistTaps="handled"
    horizontal
    showsHorizontalScrollIndicator={false}
    style={{ flexGrow: 0 }}
  >
    {children}
  </ScrollView>
);
