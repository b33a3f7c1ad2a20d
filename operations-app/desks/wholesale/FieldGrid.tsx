import { Grid } from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

/** Fields side by side while there is room, on one line where a label needs two. */
export const FieldGrid = ({ children }: { children: ReactNode }) => (
  <Grid minColumnWidth={260} maxColumns={3} style={styles.fields}>
    {children}
  </Grid>
);

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
