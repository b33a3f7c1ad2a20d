import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '../../../components/Button';
import { Text, textStyle } from '../../../components/Text';
import { Icon } from '../../../icons/Icon';
import type { IconName } from '../../../icons/iconNames';
import { useTheme } from '../../../theme/ThemeProvider';
import { spacing } from '../../../theme/tokens';
import { PropertyVisual } from '../../propertyVisuals/PropertyVisual';

interface Props extends Omit<ButtonProps, 'variant' | 'accessibilityLabel'> {
  /** What screen readers call it. */
  label: string;
  chosen: boolean;
}

/** One of several things, of which any may be chosen. */
export const ToggleButton = ({ label, chosen, children = label, ...button }: Props) => (
  <Button
    {...button}
    variant={chosen ? 'primary' : 'secondary'}
    accessibilityLabel={chosen ? `${label}, selected` : label}
  >
    {children}
  </Button>
);

/** What a large choice says and shows. */
export interface Described {
  title: string;
  description: string;
  icon: IconName;
  /** A picture about property, in place of the icon. */
  visual?: { name: string; width: number; height: number };
}

/** A large choice with a picture and a line about it. */
export function DescribedToggle({
  of: { title, description, icon, visual },
  minHeight,
  ...toggle
}: Omit<Props, 'children' | 'style'> & { of: Described; minHeight: number }) {
  const theme = useTheme();
  const color = toggle.chosen ? theme.onPrimaryAction : theme.text;
  return (
    <ToggleButton {...toggle} size="lg" block style={[styles.button, { minHeight }]}>
      {visual ? (
        <PropertyVisual
          visual={visual.name}
          width={visual.width}
          height={visual.height}
          fallback={icon}
        />
      ) : (
        <Icon name={icon} size={32} color={color} />
      )}
      <View style={styles.texts}>
        <Text style={[textStyle('subheading'), { color }]}>{title}</Text>
        <Text style={[textStyle('bodySmall'), { color }]}>{description}</Text>
      </View>
      <Icon name={toggle.chosen ? 'check-circle' : 'square'} size={22} color={color} />
    </ToggleButton>
  );
}

const styles = StyleSheet.create({
  button: { justifyContent: 'flex-start', gap: spacing(3), paddingHorizontal: spacing(4) },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
