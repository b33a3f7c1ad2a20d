import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/** Which glyph of the icon package an icon takes, where its own name doesn't tell. */
const GLYPH_OF = {
  assistant: 'sparkles',
  saved: 'heart',
  chats: 'messages-square',
  profile: 'user',
  cart: 'shopping-cart',
  'sign-out': 'log-out',
  'sign-in': 'log-in',
  home: 'house',
  dashboard: 'layout-dashboard',
  grid: 'layout-grid',
  tasks: 'list-checks',
  location: 'map-pin',
  document: 'file-text',
  support: 'life-buoy',
  clipboard: 'clipboard-list',
  bike: 'person-cycling',
  shield: 'shield-check',
  close: 'x',
  refresh: 'refresh-cw',
  qr: 'qr-code',
  scan: 'scan-line',
  message: 'message-circle',
  card: 'credit-card',
  trending: 'trending-up',
  key: 'key-round',
  fingerprint: 'fingerprint-pattern',
  warning: 'triangle-exclamation-point',
  'alert-circle': 'circle-exclamation-point',
  'check-circle': 'circle-check',
  bag: 'shopping-bag',
  volume: 'volume-2',
  'volume-off': 'volume-x',
  'category-fashion': 'shirt',
  'category-electronics': 'smartphone',
  'category-food': 'apple',
  'category-home': 'sofa',
  'category-beauty': 'sparkle',
  'category-tools': 'wrench',
  'category-baby': 'baby',
  'category-sports': 'dumbbell',
  'category-books': 'book-open',
  'category-kitchen': 'utensils',
  'category-health': 'pill',
  'category-auto': 'car',
  'category-agro': 'sprout',
  filter: 'list-filter',
  sliders: 'sliders-horizontal',
  undo: 'undo-2',
  more: 'ellipsis',
  external: 'external-link',
  edit: 'pencil',
  help: 'circle-question-mark',
  'message-warning': 'message-square-exclamation-point',
  'shield-alert': 'shield-exclamation-point',
  policy: 'scroll-text',
  history: 'rotate-ccw-clock',
  rotate: 'rotate-ccw',
  restaurant: 'utensils-crossed',
  'line-chart': 'chart-line',
  'message-text': 'message-square-text',
};

const require = createRequire(import.meta.url);

// The package's icons are components; without this stand-in they would load React Native.
const drawing = require.resolve('react-native-svg');
require.cache[drawing] = { id: drawing, filename: drawing, loaded: true, exports: {} };

const circle = (cx, cy, r) =>
  `M${cx - r} ${cy}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

function box(x, y, width, height, r) {
  const corner = (dx, dy) => (r ? `a${r} ${r} 0 0 1 ${dx} ${dy}` : '');
  const across = width - 2 * r;
  const down = height - 2 * r;
  const edges = [`h${across}`, `v${down}`, `h${-across}`, `v${-down}`];
  const corners = [corner(r, r), corner(-r, r), corner(-r, -r), corner(r, -r)];
  return `M${x + r} ${y}${edges.map((edge, index) => edge + corners[index]).join('')}z`;
}

/** A path that starts with "m" would continue from the path before it once they are joined. */
function fromOrigin(path) {
  const start = /^m\s*(-?\d*\.?\d+)[\s,]*(-?\d*\.?\d+)\s*/.exec(path);
  if (!start) return path;
  const rest = path.slice(start[0].length);
  return `M${start[1]} ${start[2]}${/^[a-z]/i.test(rest) ? '' : 'l'}${rest}`;
}

const OUTLINE = {
  path: ({ d }) => fromOrigin(d),
  // The icon package fills its smallest circles: a dot in the middle does it with strokes alone.
  circle: ({ cx, cy, r, fill }) => circle(+cx, +cy, +r) + (fill ? `M${cx} ${cy}h.01` : ''),
  rect: ({ x, y, width, height, rx = 0 }) => box(+x, +y, +width, +height, +rx),
  line: ({ x1, y1, x2, y2 }) => `M${x1} ${y1}L${x2} ${y2}`,
  polyline: ({ points }) => `M${points}`,
};

const namesFile = new URL('../../packages/ui/src/icons/iconNames.ts', import.meta.url);
const iconNames = [...readFileSync(namesFile, 'utf8').matchAll(/^ {2}'(.+)',$/gm)].map(
  ([, name]) => name,
);

/** Icon name → its whole outline as one path on a ground of 24 by 24. */
export const glyphs = Object.fromEntries(
  iconNames.map((name) => {
    const { __iconNode: shapes } = require(`lucide-react-native/icons/${GLYPH_OF[name] ?? name}`);
    return [name, shapes.map(([shape, attributes]) => OUTLINE[shape](attributes)).join('')];
  }),
);
