import { Icon } from './Icon';

interface Props {
  size?: number;
  color?: string;
}

/** The warning symbol that stands before the text of buttons and badges. */
export function WarningIcon({ size = 14, color }: Props) {
  return <Icon name="warning" size={size} color={color} strokeWidth={2.25} testID="warning-icon" />;
}
