import { type Ref, useLayoutEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others use
  Pressable as PlatformPressable,
  type PressableProps as PlatformProps,
  type View,
} from 'react-native';
import { isRepeatedPress } from './repeatedPress';
import { useFormInput } from './SendOnEnter';

export interface PressableProps extends PlatformProps {
  ref?: Ref<View>;
  /** Each of several quick presses is meant, as with a stepper or on the way through pages. */
  repeats?: boolean;
  /** Only browsers know of pressed buttons. */
  'aria-pressed'?: boolean;
}

const isBrowser = Platform.OS === 'web';

/**
 * The toolkit's word for a control that is off. With `true` it would give a browser's button the attribute
 * `disabled`, which takes the focus away from it; with anything else it drops the presses and says nothing.
 */
const OFF = isBrowser ? ('off' as unknown as true) : true;

/** The second click of a double one on "Send" would take the cursor out of the field, which has it back by then. */
const stayThere = (event: Event) => event.preventDefault();

/**
 * The platform's control, for everything that can be pressed. The second press of a double one does nothing:
 * it was meant for what stood there before, which may have been another button, or the same one for
 * another record. One that is switched off while it has a browser's focus keeps it.
 */
export function Pressable({ ref, disabled, onPress, repeats = false, ...rest }: PressableProps) {
  const control = useRef<View>(null);
  const hold = (view: View | null) => {
    control.current = view;
    if (typeof ref === 'function') ref(view);
    else if (ref) ref.current = view;
  };
  const isChoice = (rest['aria-pressed'] ?? rest['aria-checked']) !== undefined;
  useFormInput(isChoice && !disabled ? control : undefined, false);
  useLayoutEffect(() => {
    if (!isBrowser || !disabled) return;
    const element = control.current as unknown as HTMLElement | null;
    element?.setAttribute('aria-disabled', 'true');
    element?.addEventListener('mousedown', stayThere);
    return () => {
      element?.removeAttribute('aria-disabled');
      element?.removeEventListener('mousedown', stayThere);
    };
  }, [disabled]);

  const press = (event: GestureResponderEvent) => {
    // Every press is looked at, since what comes next may take this control's place.
    if (!isRepeatedPress(event) || repeats) onPress?.(event);
    // A browser would follow a link by itself.
    else if (isBrowser) event.preventDefault();
  };
  return (
    <PlatformPressable
      // While it is off, a further click would take the focus to what lies behind it.
      pointerEvents={disabled ? 'auto' : undefined}
      {...rest}
      ref={hold}
      disabled={disabled ? OFF : disabled}
      onPress={onPress && press}
    />
  );
}
