// The colours and shapes from which the kit's pictures are drawn.

export const TEAL = '#00A896';
export const DEEP = '#0B6660';
export const NAVY = '#0A192F';
export const CORAL = '#FF6B4A';
export const PAPER = '#FFFDF8';
export const SAND = '#E8C99B';
export const GOLD = '#F2B84B';
export const GREY = '#B9C4C9';

/**
 * `rx` alone rounds both directions, since SVG takes a missing `ry` from it.
 */
export const rect = (x, y, width, height, fill, rx = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${rx}" fill="${fill}"/>`;
export const dot = (x, y, r, fill) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
export const shape = (d, fill) => `<path d="${d}" fill="${fill}"/>`;
/**
 * `more` is put in as raw attributes. It must not name one that is already there: XML forbids
 * doubled attributes, and the picture would fail to decode.
 */
export const line = (d, stroke, width = 2, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
/**
 * The drawing is scaled around its own 0, 0 and then moved, so that point lands on x, y at any
 * scale. Stroke widths grow along with it.
 */
export const at = (x, y, drawing, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;
