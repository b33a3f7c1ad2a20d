import type { ReactNode, Ref } from 'react';
import { type LayoutChangeEvent, Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { accentColor } from '../components/accent';
import { focusRing } from '../components/interaction';
import { Text } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import type { WorldPosition } from './projection';
import { useMapGestures } from './useMapGestures';
import { useMapKeys } from './useMapKeys';

interface Props {
  ref: Ref<View>;
  height: number;
  accessibilityLabel: string | undefined;
  /** Whether a place can be marked. */
  marking: boolean;
  /** Whether something on the map is read out by itself. */
  hasTitles: boolean;
  onLayout: (event: LayoutChangeEvent) => void;
  onTap: (x: number, y: number) => void;
  /** In points. Without it the map stays where it is under a moving finger. */
  onDrag: ((across: number, down: number) => void) | undefined;
  /** The way so far, while the finger still drags. */
  onSlide?: (across: number, down: number) => void;
  /** Where the mouse is; nothing once it has left. */
  onHover?: (at?: WorldPosition) => void;
  /** The mouse is over something that can be pressed. */
  pointing?: boolean;
  /** In fractions of the view. */
  onMove: (east: number, south: number) => void;
  onZoom: (change: number) => void;
  /** Does what a tap in the middle does. */
  onMark: () => void;
  testID: string;
  children: ReactNode;
}

/** A browser's slider has one direction, and hides whatever lies inside it, as its images do. */
const browserRole = (marking: boolean, hasTitles: boolean) => {
  if (Platform.OS !== 'web') return undefined;
  if (marking) return 'application';
  return hasTitles ? 'group' : undefined;
};

const BORDER = 1;

/**
 * A finger that moves up or down on the map scrolls the page, as on a phone. Without this a browser
 * would take a movement to the side as well, and go back to the page before.
 */
const DRAGGED_ACROSS: object | undefined =
  Platform.OS === 'web' ? { touchAction: 'pan-y' } : undefined;

/** Fingers don't hover, though browsers tell of their movements too. */
const hoverProps = (onHover: NonNullable<Props['onHover']>) =>
  ({
    onPointerMove: ({ nativeEvent: { pointerType, offsetX, offsetY } }) => {
      if (pointerType === 'mouse') onHover({ x: offsetX, y: offsetY });
    },
    onPointerLeave: () => onHover(),
  }) satisfies ViewProps;

/** The window onto the map, with everything that a finger, a mouse or a keyboard does in it. */
export function MapFrame({
  ref,
  height,
  marking,
  accessibilityLabel = marking ? 'Map. Tap to place the pin.' : 'Map',
  hasTitles,
  onLayout,
  onTap,
  onDrag,
  onSlide,
  onHover,
  pointing = false,
  onMove,
  onZoom,
  onMark,
  testID,
  children,
}: Props) {
  const theme = useTheme();
  const gestures = useMapGestures({ onTap: marking ? onTap : undefined, onDrag, onSlide });
  const { aiming, keyProps } = useMapKeys(marking, { onMove, onZoom, onMark });
  /** What a phone's screen reader does: a swipe up or down zooms, a double tap marks. */
  const spokenActions: Record<string, () => void> = {
    increment: () => onZoom(1),
    decrement: () => onZoom(-1),
    activate: onMark,
  };
  return (
    <View
      ref={ref}
      {...gestures}
      {...keyProps}
      {...(onHover && hoverProps(onHover))}
      accessible={marking || !hasTitles}
      accessibilityRole={marking ? 'adjustable' : 'image'}
      role={browserRole(marking, hasTitles)}
      accessibilityLabel={accessibilityLabel}
      accessibilityActions={
        marking ? Object.keys(spokenActions).map((name) => ({ name })) : undefined
      }
      onAccessibilityAction={({ nativeEvent }) => spokenActions[nativeEvent.actionName]?.()}
      onLayout={onLayout}
      testID={testID}
      style={[
        styles.frame,
        onDrag && DRAGGED_ACROSS,
        pointing && styles.pointing,
        { height, borderColor: theme.border, backgroundColor: theme.elevated },
        aiming && focusRing(accentColor(theme)),
      ]}
    >
      <View style={styles.picture}>
        {children}
        <Text style={styles.attribution}>© Mapbox © OpenStreetMap</Text>
        {aiming && <View testID={`${testID}-aim`} style={[styles.aim, { top: height / 2 - 12 }]} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    overflow: 'hidden',
    borderWidth: BORDER,
    borderRadius: TOKENS.radius.lg,
    userSelect: 'none',
  },
  pointing: { cursor: 'pointer' },
  // Touches reach the frame, whatever is drawn above it, and are measured from the border's outside.
  picture: {
    position: 'absolute',
    top: -BORDER,
    right: -BORDER,
    bottom: -BORDER,
    left: -BORDER,
    pointerEvents: 'none',
  },
  attribution: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    // Clear of the frame's border and its round corner.
    paddingTop: 1,
    paddingRight: 8,
    paddingBottom: 3,
    paddingLeft: 6,
    fontSize: 10,
    color: '#1f2933',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  aim: {
    position: 'absolute',
    left: '50%',
    marginLeft: -12,
    width: 24,
    height: 24,
    borderWidth: 2,
    borderColor: '#1f2933',
    borderRadius: 12,
  },
});
