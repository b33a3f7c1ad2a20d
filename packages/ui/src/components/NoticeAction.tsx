import type { StyleProp, ViewStyle } from 'react-native';
import { Button } from './Button';
import type { Link } from './link';

/** What a notice offers to do about it. */
export interface NoticeActionProps extends Link {
  label: string;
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
