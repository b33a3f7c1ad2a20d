import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { spacing, TOKENS, TYPE } from '../theme/tokens';
import type { TilesState } from './useTileWatch';

interface Props {
  /** Given only by a map that waits for its tiles. */
  tiles: TilesState | undefined;
  onReload: () => void;
  /** Whether a tap comes closer instead of marking a place. */
  tapZooms: boolean;
  /** Given while the marked place is out of sight. */
  onShowPlace: (() => void) | undefined;
}

/** What a person is told under the map about what it is doing and what to do next. */
export function MapNotes({ tiles, onReload, tapZooms, onShowPlace }: Props) {
  const notes = (
    <>
      {tapZooms && <ThemedText variant="bodySmall">Tap your area to zoom in.</ThemedText>}
      {tiles && tiles !== 'loaded' && (
        <>
          <ThemedText variant="bodySmall" aria-live="polite">
            {tiles === 'failed' ? 'Could not load the map. Check your internet.' : 'Loading map…'}
          </ThemedText>
          <Button variant="secondary" onPress={onReload}>
            Reload map
          </Button>
        </>
      )}
      {onShowPlace && (
        <Button variant="secondary" icon="location" block onPress={onShowPlace}>
          Show the marked place
        </Button>
      )}
    </>
  );
  if (!tiles) return notes;
  // Keeps its height while tiles come and go, so that the buttons below stay under the finger.
  return (
    <Stack gap={2} style={styles.steady}>
      {notes}
    </Stack>
  );
}

const styles = StyleSheet.create({
  steady: { minHeight: TYPE.bodySmall.lineHeight + spacing(2) + TOKENS.touchTarget },
});
