/*
 * Draws the given tiles as absolutely placed images, offset by the rectangle's top-left corner,
 * and reports under each tile's key whether it loaded or failed.
 */
import { Image, StyleSheet } from 'react-native';
import { mapboxTileUrl, type Tile } from './mapTiles';
import type { ViewRectangle } from './mapView';
import { TILE_SIZE } from './projection';

interface Props {
  tiles: readonly Tile[];
  rectangle: ViewRectangle;
  token: string;
  /** Pictures of the plain resolution. */
  standard?: boolean;
  /**
   * Must differ between tiles; it is also the React key, so a changed key mounts a new image.
   */
  keyOf: (tile: Tile) => string;
  onLoaded?: (key: string) => void;
  onFailed?: (key: string) => void;
}

/** The ground of a map. */
export const TileGround = ({
  tiles,
  rectangle,
  token,
  standard,
  keyOf,
  onLoaded,
  onFailed,
}: Props) =>
  tiles.map((tile) => {
    const key = keyOf(tile);
    // The column may lie outside the world: at zoom 3, column -1 is placed left of column 0 while
    // its address asks for column 7.
    const { column, row } = tile;
    return (
      <Image
        key={key}
        source={{ uri: mapboxTileUrl(token, rectangle.zoom, column, row, standard) }}
        onLoad={onLoaded && (() => onLoaded(key))}
        onError={onFailed && (() => onFailed(key))}
        style={[
          styles.tile,
          { left: column * TILE_SIZE - rectangle.left, top: row * TILE_SIZE - rectangle.top },
        ]}
      />
    );
  });

const styles = StyleSheet.create({
  tile: { position: 'absolute', width: TILE_SIZE, height: TILE_SIZE },
});
