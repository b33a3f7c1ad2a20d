import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native';

/** What leads somewhere: spread it into a row or a button. */
export interface Link {
  /** The address, where there is one: a browser's user can copy it or open it in a new tab. */
  href?: string;
  onPress: () => void;
}

interface Props extends Pick<PressableProps, 'onPress'> {
  href?: string;
  disabled?: boolean;
}

/** What browsers do by themselves with a link while one of these keys is held: a new tab, a new window. */
const BROWSERS_OWN = ['ctrlKey', 'metaKey', 'shiftKey'] as const;

/**
 * The properties of a `Pressable` that may lead somewhere. In a browser it becomes a true link, whose plain
 * click stays inside the application.
 */
export function linkProps({ href, onPress, disabled }: Props) {
  if (Platform.OS !== 'web' || href === undefined || disabled) return { onPress };
  const follow = (event: GestureResponderEvent) => {
    const click = event as unknown as MouseEvent;
    if (BROWSERS_OWN.some((key) => click[key])) return;
    event.preventDefault();
    onPress?.(event);
  };
  // The platform's types know addresses on texts only.
  return { onPress: follow, ...({ href } as object) };
}
