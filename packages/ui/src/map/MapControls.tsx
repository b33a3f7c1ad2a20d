/*
 * Draws one wrapping row of four arrow buttons followed by the zoom buttons. It keeps no position
 * of its own: an arrow hands its two fractions to onMove, the zoom level and onZoom go on to
 * ZoomButtons, and the caller changes the view and renders again.
 */
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { Row } from '../layout/Arrange';
import { ZoomButtons } from './ZoomButtons';

/** How much of the view an arrow moves it by. */
const STEP = 0.35;

/**
 * South grows downwards like y on the screen, so north is a negative share. MapboxMap multiplies
 * by the view's size: on a map 320 wide, east moves it by 0.35 * 320 = 112 points.
 */
const ARROWS = [
  { sign: '←', direction: 'west', east: -STEP, south: 0 },
  { sign: '→', direction: 'east', east: STEP, south: 0 },
  { sign: '↑', direction: 'north', east: 0, south: -STEP },
  { sign: '↓', direction: 'south', east: 0, south: STEP },
];

interface Props {
  zoom: number;
  /** Receives fractions of the view. */
  onMove: (east: number, south: number) => void;
  onZoom: (change: number) => void;
  /** Centred, with larger buttons. */
  large: boolean;
  testID: string;
}

export function MapControls({ zoom, onMove, onZoom, large, testID }: Props) {
  return (
    <Row gap={2} wrap justify={large ? 'center' : 'flex-start'}>
      {ARROWS.map(({ sign, direction, east, south }) => (
        <Button
          key={direction}
          variant="secondary"
          size="sm"
          repeats
          accessibilityLabel={`Move map ${direction}`}
          onPress={() => onMove(east, south)}
          style={large && styles.largeArrow}
          testID={`${testID}-pan-${direction}`}
        >
          {sign}
        </Button>
      ))}
      <ZoomButtons zoom={zoom} onZoom={onZoom} large={large} testID={testID} />
    </Row>
  );
}

const styles = StyleSheet.create({
  largeArrow: { minWidth: 48, minHeight: 48 },
});
