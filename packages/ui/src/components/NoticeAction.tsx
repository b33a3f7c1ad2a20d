import type { StyleProp, ViewStyle } from 'react-native';
import { Button } from './Button';

/** What a notice offers to do about it. */
export interface NoticeActionProps {
  label: string;
  onPress: () => void;
  loading?: boolean;
  testID?: string;
}

/** The small button inside a notice or an empty state. */
export const NoticeAction = ({
  label,
  style,
  ...button
}: NoticeActionProps & { style?: StyleProp<ViewStyle> }) => (
  <Button variant="secondary" size="sm" style={style} {...button}>
    {label}
  </Button>
);
