import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing, TOKENS } from '../../theme/tokens';
import type { Panel } from './panels';
import { Row, type RowProps } from './Row';

/** Holds the content of an open panel. */
export function PanelBox({ children }: { children: ReactNode }) {
  const { neutralBg } = useTheme();
  return <View style={[styles.box, { backgroundColor: neutralBg }]}>{children}</View>;
}

interface PanelRowProps extends Pick<RowProps, 'icon' | 'title' | 'subtitle' | 'trailing'> {
  panel: Panel;
  /** The panel's content. */
  children: ReactNode;
}

/** A row with the panel that it opens. */
export const PanelRow = ({ panel: { open, setOpen }, children, ...row }: PanelRowProps) => (
  <>
    <Row {...row} chevron={open ? 'down' : 'right'} onPress={() => setOpen(!open)} />
    {open && <PanelBox>{children}</PanelBox>}
  </>
);

const styles = StyleSheet.create({
  box: { gap: spacing(3), padding: spacing(3), borderRadius: TOKENS.radius.md },
});
