/*
 * Draws two buttons that ask for one level closer or further away; the caller keeps the zoom, and
 * each button is disabled at its end of the range, 19 or 3.
 */
import { Button } from '../components/Button';
import { MAX_ZOOM, MIN_ZOOM } from './mapView';

interface Props {
  zoom: number;
  /**
   * Gets a step, 1 or -1, and not the new level.
   */
  onZoom: (change: number) => void;
  large?: boolean;
  testID: string;
}

const LARGE = { minWidth: 56, minHeight: 48 };

export const ZoomButtons = ({ zoom, onZoom, large = false, testID }: Props) => (
  <>
    <Button
      variant="secondary"
      size="sm"
      accessibilityLabel="Zoom in"
      repeats
      disabled={zoom >= MAX_ZOOM}
      onPress={() => onZoom(1)}
      style={large && LARGE}
      testID={`${testID}-zoom-in`}
    >
      +
    </Button>
    <Button
      variant="secondary"
      size="sm"
      accessibilityLabel="Zoom out"
      repeats
      disabled={zoom <= MIN_ZOOM}
      onPress={() => onZoom(-1)}
      style={large && LARGE}
      testID={`${testID}-zoom-out`}
    >
      −
    </Button>
  </>
);
