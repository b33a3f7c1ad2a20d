// Draws the pictures of the trade units anew: `node scripts/artwork/makeTradeUnits.mjs`.
import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { withDrawingBoard } from './drawingBoard.mjs';
import { TRADE_UNIT_SCENES } from './tradeUnitScenes.mjs';

/** Sharp at 76 points of height on a screen of two pixels a point. */
const WIDTH = 192;
/**
 * Keeps the proportion of the 96 by 76 ground: 192 / 96 and 152 / 76 are both 2. Another ratio
 * would leave empty strips at two sides.
 */
const HEIGHT = 152;

/**
 * Complete before the source below is built, since withDrawingBoard awaits the whole callback.
 */
const pictures = [];
await withDrawingBoard(async (draw) => {
  for (const [code, scene] of Object.entries(TRADE_UNIT_SCENES)) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 76" width="${WIDTH * 2}" height="${HEIGHT * 2}">${scene}</svg>`;
    const { file } = await draw(svg, WIDTH, { height: HEIGHT });
    // The code is written without quotes, so each key of the scenes has to be a valid identifier.
    pictures.push(`  ${code}: '${file.toString('base64')}',`);
  }
});

/**
 * The escaped backticks and `\${picture}` pass into the written file as they are; only `pictures`
 * is filled in here.
 */
const source = `// Written by scripts/artwork/makeTradeUnits.mjs.

const PNG = {
${pictures.join('\n')}
};

/** The picture of each trade unit, as a data address. */
export const TRADE_UNIT_IMAGES = Object.fromEntries(
  Object.entries(PNG).map(([code, picture]) => [code, \`data:image/png;base64,\${picture}\`]),
) as Readonly<Record<keyof typeof PNG, string>>;
`;
const file = fileURLToPath(
  new URL('../../packages/ui/src/store/tradeUnitImages.ts', import.meta.url),
);
writeFileSync(file, source);
// Comes after the write because it formats the file on disk. A failing check throws, with the file
// already written.
execFileSync('npx', ['biome', 'check', '--write', file], { stdio: 'inherit' });
