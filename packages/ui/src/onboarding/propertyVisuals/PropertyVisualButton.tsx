import { StyleSheet } from 'react-native';
import { Button, type ButtonProps, type ButtonVariant } from '../../components/Button';
import { Text } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import type { Theme } from '../../theme/themes';
import { PropertyVisual, type PropertyVisualProps } from './PropertyVisual';

const TEXT_COLOR: Record<ButtonVariant, (theme: Theme) => string> = {
  primary: ({ onPrimaryAction }) => onPrimaryAction,
  secondary: ({ text }) => text,
  danger: ({ onAlert }) => onAlert,
};

interface Props
  extends Omit<ButtonProps, 'children' | 'accessibilityLabel'>,
    Pick<PropertyVisualProps, 'visual' | 'fallback'> {
  label: string;
  pictureWidth?: number;
  pictureHeight?: number;
}

/** A button that shows what it is about. */
export function PropertyVisualButton({
  visual,
  label,
  fallback,
  pictureWidth = 72,
  pictureHeight = 58,
  variant = 'primary',
  ...button
}: Props) {
  const theme = useTheme();
  return (
    <Button {...button} variant={variant} accessibilityLabel={label}>
      <PropertyVisual
        visual={visual}
        width={pictureWidth}
        height={pictureHeight}
        fallback={fallback}
      />
      <Text style={[styles.label, { color: TEXT_COLOR[variant](theme) }]}>{label}</Text>
    </Button>
  );
}

const styles = StyleSheet.create({ label: { flexShrink: 1, fontSize: 17, fontWeight: '700' } });
