/**
 * Without a graphics processor Chromium draws ahead in small tiles. When one comes into view while a busy machine still
 * draws it, the page now and then never shows another frame, for which every press and every picture waits. Most pages
 * fit into one of these tiles, which leaves next to nothing to draw ahead.
 */
export const LARGE_TILES = [
  '--default-tile-width=1300',
  '--default-tile-height=4000',
  '--max-untiled-layer-width=1300',
  '--max-untiled-layer-height=4000',
];
