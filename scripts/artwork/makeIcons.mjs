// Draws the kit's icons anew: `node scripts/artwork/makeIcons.mjs`. Run it after a change of the
// icon names or of their glyphs; it writes the glyph table, the picture table and the pictures.
import { execFileSync } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { withDrawingBoard } from './drawingBoard.mjs';
import { glyphs } from './iconGlyphs.mjs';
import { maskPng } from './maskPng.mjs';

const KIT = fileURLToPath(new URL('../../packages/ui/', import.meta.url));
const PICTURES = `${KIT}assets/icons/`;
/** Sharp at 32 points on a screen of three pixels a point. */
const SIZE = 96;
const MADE_BY = '// Written by scripts/artwork/makeIcons.mjs.';

const table = (entries) => entries.map(([name, value]) => `'${name}': ${value},`).join('\n');
const names = Object.keys(glyphs);

const glyphTable = `${MADE_BY}
import type { IconName } from './iconNames';

/** Each icon's outline, drawn with strokes on a ground of 24 by 24. */
export const GLYPHS: Readonly<Record<IconName, string>> = {
${table(Object.entries(glyphs).map(([name, outline]) => [name, `'${outline}'`]))}
};
`;

const pictureTable = `${MADE_BY}
import type { ImageSourcePropType } from 'react-native';
import type { IconName } from './iconNames';

/** Each icon as a mask: only the shape counts, the colour is given where it is drawn. */
export const ICON_IMAGES: Readonly<Partial<Record<IconName, ImageSourcePropType>>> = {
${table(names.map((name) => [name, `require('../../assets/icons/${name}.png')`]))}
};
`;

const tables = { 'glyphs.ts': glyphTable, 'pictures.ts': pictureTable };
for (const [file, source] of Object.entries(tables))
  writeFileSync(`${KIT}src/icons/${file}`, source);
execFileSync('npx', ['biome', 'check', '--write', `${KIT}src/icons`], { stdio: 'inherit' });

rmSync(PICTURES, { recursive: true, force: true });
mkdirSync(PICTURES, { recursive: true });
await withDrawingBoard(async (draw) => {
  for (const [name, outline] of Object.entries(glyphs)) {
    // Drawn four times as large and then reduced: the browser leaves flaws in small outlines.
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="${SIZE * 4}"
      height="${SIZE * 4}" fill="none" stroke="black" stroke-width="2" stroke-linecap="round"
      stroke-linejoin="round"><path d="${outline}"/></svg>`;
    const { pixels } = await draw(svg, SIZE);
    writeFileSync(`${PICTURES}${name}.png`, maskPng(pixels, SIZE));
  }
});
