// Draws the kit's pictures about land and houses anew: `node scripts/artwork/makePropertyPictures.mjs`.
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { withDrawingBoard } from './drawingBoard.mjs';
import { PROPERTY_SCENES } from './propertyScenes.mjs';

/** Sharp at the width of a phone's card. */
const WIDTH = 480;
const HEIGHT = 384;

const folder = fileURLToPath(
  new URL('../../packages/ui/assets/property-visuals/', import.meta.url),
);
mkdirSync(folder, { recursive: true });
await withDrawingBoard(async (draw) => {
  for (const [key, scene] of Object.entries(PROPERTY_SCENES)) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 96" width="${WIDTH * 2}" height="${HEIGHT * 2}">${scene}</svg>`;
    const { file } = await draw(svg, WIDTH, { height: HEIGHT, type: 'image/webp' });
    writeFileSync(`${folder}${key.toLowerCase().replaceAll('_', '-')}.webp`, file);
  }
});
