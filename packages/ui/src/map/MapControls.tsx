import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { Row } from '../layout/Arrange';
import { MAX_ZOOM, MIN_ZOOM } from './mapView';

/** How much of the view an arrow moves it by. */
const STEP = 0.35;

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
  const zoomStyle = large && styles.largeZoom;
  return (
    <Row gap={2} wrap justify={large ? 'center' : 'flex-start'}>
      {ARROWS.map(({ sign, direction, east, south }) => (
        <Button
          key={direction}
          variant="secondary"
          size="sm"
          accessibilityLabel={`Move map ${direction}`}
          onPress={() => onMove(east, south)}
          style={large && styles.largeArrow}
          testID={`${testID}-pan-${direction}`}
        >
          {sign}
        </Button>
      ))}
      <Button
        variant="secondary"
        size="sm"
        accessibilityLabel="Zoom in"
        disabled={zoom >= MAX_ZOOM}
        onPress={() => onZoom(1)}
        style={zoomStyle}
        testID={`${testID}-zoom-in`}
      >
        +
      </Button>
      <Button
        variant="secondary"
        size="sm"
        accessibilityLabel="Zoom out"
        disabled={zoom <= MIN_ZOOM}
        onPress={() => onZoom(-1)}
        style={zoomStyle}
        testID={`${testID}-zoom-out`}
      >
        −
      </Button>
    </Row>
  );
}

const styles = StyleSheet.create({
  largeArrow: { minWidth: 48, minHeight: 48 },
  largeZoom: { minWidth: 56, minHeight: 48 },
});
