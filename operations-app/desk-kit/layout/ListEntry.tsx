import { Stack, spacing } from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

/** A record in a `ListGroup` with the fields that belong to it. */
export const ListEntry = ({ children }: { children: ReactNode }) => (
  <Stack gap={3} style={styles.entry}>
    {children}
  </Stack>
);

const styles = StyleSheet.create({
  entry: { paddingHorizontal: spacing(4), paddingVertical: spacing(3) },
});
