// Draws the five brand marks and the console's own icons anew: `node scripts/artwork/makeLogos.mjs`.
//
// All share a V folded from one ribbon. What lies in its opening tells the brands apart.
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { withDrawingBoard } from './drawingBoard.mjs';

const TEAL = '#00A896';
const DEEP_TEAL = '#0B6660';
const NAVY = '#0A192F';
const CORAL = '#FF6B4A';
const PAPER = '#F7F5F0';
const INK = '#1E2528';

/** Sharp at 56 points on a screen of three pixels a point. */
const SIZE = 168;
/** What the application shops and launchers ask for. */
const LAUNCHER_SIZE = 1024;
/** Android's sign in the status bar, on its sharpest screens. */
const ALERT_SIZE = 96;

// Each ground stands out on navigation chrome and on a page alike.
const BRANDS = {
  // A spark: something found.
  consumer: {
    ground: CORAL,
    ribbon: [PAPER, '#FFD0C4'],
    sign: `<path fill="${NAVY}" d="M32 5q2 8 10 10q-8 2-10 10q-2-8-10-10q8-2 10-10z"/>`,
  },
  // The awning of a shop.
  merchants: {
    ground: DEEP_TEAL,
    ribbon: [PAPER, '#A9CBC7'],
    sign: `<path fill="${CORAL}" d="M22 7h20l1 7a3.67 4.5 0 0 1-7.33 0a3.67 4.5 0 0 1-7.34 0a3.67 4.5 0 0 1-7.33 0z"/>`,
  },
  // An arrow on its way.
  'delivery-partners': {
    ground: CORAL,
    ribbon: [INK, '#6B3A33'],
    sign: `<path fill="${PAPER}" stroke="${PAPER}" stroke-width="3" stroke-linejoin="round" d="M26 8.5l13 6.5l-13 6.5l3-6.5z"/>`,
  },
  // A parcel.
  'pudo-partners': {
    ground: TEAL,
    ribbon: [INK, '#17605A'],
    sign: `<rect fill="${PAPER}" x="24.5" y="6" width="15" height="15" rx="2.5"/><path stroke="${INK}" stroke-width="3" d="M32 6v6"/>`,
  },
  // Somebody with raised arms, who sees to the rest.
  operations: {
    ground: TEAL,
    ribbon: [PAPER, '#BFE9E4'],
    sign: `<circle fill="${NAVY}" cx="32" cy="15" r="7"/>`,
  },
};

/** Android takes the shape alone, and fills it with a colour of its own. */
const ALERT = {
  ground: 'none',
  ribbon: ['white', 'white'],
  sign: '<circle fill="white" cx="32" cy="13" r="7"/>',
};

const mark = ({ ground, ribbon: [front, back], sign }, size) => `
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64" width="${size * 4}" height="${size * 4}">
    <rect width="64" height="64" fill="${ground}"/>
    <g fill="none" stroke-width="11" stroke-linecap="round">
      <path stroke="${back}" d="M52 18L32 50"/>
      <path stroke="${front}" d="M12 18L32 50"/>
    </g>
    ${sign}
  </svg>`;

const folder = (path) => fileURLToPath(new URL(`../../${path}/`, import.meta.url));
const LOGOS = folder('packages/ui/assets/logos');
const CONSOLE = folder('operations-app/assets');
mkdirSync(LOGOS, { recursive: true });
mkdirSync(CONSOLE, { recursive: true });
await withDrawingBoard(async (draw) => {
  for (const [brand, look] of Object.entries(BRANDS)) {
    const { file } = await draw(mark(look, SIZE), SIZE);
    writeFileSync(`${LOGOS}${brand}.png`, file);
  }
  const launcher = await draw(mark(BRANDS.operations, LAUNCHER_SIZE), LAUNCHER_SIZE);
  writeFileSync(`${CONSOLE}icon.png`, launcher.file);
  const alert = await draw(mark(ALERT, ALERT_SIZE), ALERT_SIZE);
  writeFileSync(`${CONSOLE}alertIcon.png`, alert.file);
});
