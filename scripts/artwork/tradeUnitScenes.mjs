// The kit's pictures of the units in which goods are sold, on a ground of 96 by 76 that stays clear.

import {
  at,
  CORAL,
  DEEP,
  dot,
  GOLD,
  GREY,
  line,
  NAVY,
  PAPER,
  rect,
  SAND,
  shape,
  TEAL,
} from './shapes.mjs';

const CARD = '#D2A06A';
/**
 * Darker than the EARTH of propertyScenes.mjs; the two are separate values.
 */
const EARTH = '#A8754A';
const WATER = '#8FD6E0';

const oval = (x, y, rx, ry, fill) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;
/**
 * Draws one thing at many places, in their order, so later ones overlap earlier ones. Without
 * `scale` it hands on undefined, and the default of 1 in `at` applies.
 */
const each = (places, drawing, scale) => places.map(([x, y]) => at(x, y, drawing, scale)).join('');
/**
 * Gives places, not markup, going along each row before the next one down. For the dozen, index 5
 * is column 1 of row 1: 18 + 20 = 38 and 18 + 21 = 39. A count that doesn't fill the last row
 * leaves it short.
 */
const rows = (columns, count, [x, y], [right, down]) =>
  Array.from({ length: count }, (_, index) => [
    x + (index % columns) * right,
    y + Math.floor(index / columns) * down,
  ]);

// Each stands around the point 0, 0.
const mango =
  shape('M0 12C-14 12-14-8-2-10C10-12 14 12 0 12z', GOLD) +
  shape('M2-2C10-2 11 11 0 12C5 8 6 4 2-2z', CORAL) +
  line('M-1-10V-14', EARTH, 2.5) +
  shape('M0-13Q7-19 12-14Q6-9 0-13z', TEAL);
/**
 * The sole begins at y 8, where the upper ends, so the two meet without a gap.
 */
const shoe =
  shape('M-17 8V-8H-5Q0 0 12 1Q18 2 18 8z', CORAL) +
  rect(-18, 8, 37, 4, NAVY, 2) +
  line('M-4-4L0-7M1 0L5-3', PAPER, 2);
/**
 * The handle is a ring of the cup's own colour, so the part that lies over the body can't be seen.
 * The dark opening comes last and is as wide as the rim, 11 to each side.
 */
const cup =
  shape('M-11-9H11L8 10Q8 12 5 12H-5Q-8 12-8 10z', TEAL) +
  `<circle cx="13" cy="0" r="5" fill="none" stroke="${TEAL}" stroke-width="3"/>` +
  oval(0, -9, 11, 3, DEEP);
/**
 * The same outline twice, filled and then stroked, because `shape` has no stroke; change both
 * together. An egg is 14 wide and the tray sets them 14 apart, so this edge is what separates
 * neighbours.
 */
const egg =
  shape('M0-8C5-8 7-1 7 2A7 7 0 0 1-7 2C-7-1-5-8 0-8z', PAPER) +
  line('M0-8C5-8 7-1 7 2A7 7 0 0 1-7 2C-7-1-5-8 0-8z', CARD, 1.2);
/**
 * Reaches from -27 to 25. At scale 1.3 around y 39 that is about 4 to 71.5, which just fits the
 * height of 76.
 */
const bottle =
  rect(-3, -27, 6, 5, CORAL, 1) +
  shape('M-3-22H3V-14Q9-10 9-4V22Q9 25 6 25H-6Q-9 25-9 22V-4Q-9-10-3-14z', TEAL) +
  rect(-9, 0, 18, 13, PAPER);
/**
 * `x` is the left edge in the picture itself, not an offset around 0, 0, so the bundle uses the
 * result without `at`.
 */
const stick = (x) => rect(x, 10, 6, 54, x % 16 ? EARTH : CARD, 3);
/**
 * Also in picture coordinates. Its plate lies at y 26, and the KG scene sets a mango whose foot
 * comes to 15 + 12 * 0.85 = 25.2, just on top. Inside `each` the parameter of the same name hides
 * this constant.
 */
const scale =
  rect(20, 56, 56, 12, NAVY, 4) +
  shape('M30 56L36 32H60L66 56z', DEEP) +
  dot(48, 45, 9, PAPER) +
  line('M48 45L52 40', CORAL, 2.5) +
  rect(18, 26, 60, 6, GREY, 3);

/**
 * Each key ends up as a bare property name in tradeUnitImages.ts and in the type made from it, so
 * renaming one changes what the kit can look up. No scene paints a ground, which leaves the PNG
 * transparent around the goods. Contents come before the front of their container: in CRATE, TRAY
 * and BASKET the front covers the lower part and only the tops look out. In METRE the marks are 8
 * units apart, and every second one is longer, down to 40 instead of 34.
 */
export const TRADE_UNIT_SCENES = {
  PIECE: at(48, 40, mango, 2),
  PAIR: at(40, 27, shoe, 1.25) + at(56, 53, shoe, 1.25),
  SET: at(26, 51, cup, 1.2) + at(66, 51, cup, 1.2) + at(46, 23, cup, 1.2),
  DOZEN: each(rows(4, 12, [18, 18], [20, 21]), mango, 0.72),
  SACK:
    shape('M28 20Q18 46 24 66Q26 70 32 70H64Q70 70 72 66Q78 46 68 20z', SAND) +
    shape('M26 8Q48 15 70 8L66 20H30z', CARD) +
    line('M30 20H66', EARTH, 4) +
    oval(48, 46, 13, 11, TEAL) +
    line('M48 53V40M48 46L42 42M48 46L54 42', PAPER, 2.5),
  CRATE:
    each(rows(4, 4, [24, 20], [16, 0]), mango, 0.8) +
    rect(10, 26, 76, 44, EARTH, 3) +
    [29, 43, 57].map((y) => rect(12, y, 72, 10, CARD, 1)).join('') +
    rect(12, 26, 7, 44, SAND, 1) +
    rect(77, 26, 7, 44, SAND, 1),
  CARTON:
    shape('M14 28H82V70H14z', CARD) +
    shape('M14 28L4 16H40L48 28z', SAND) +
    shape('M82 28L92 16H56L48 28z', SAND) +
    shape('M40 16H56L48 28z', EARTH) +
    line('M64 62V50M60 54L64 50L68 54M74 62V50M70 54L74 50L78 54', PAPER, 2),
  BALE:
    rect(10, 16, 76, 50, TEAL, 10) +
    line('M12 29Q48 24 84 29M12 41Q48 36 84 41M12 53Q48 48 84 53', DEEP, 2.5) +
    rect(27, 14, 6, 54, GOLD, 2) +
    rect(63, 14, 6, 54, GOLD, 2),
  BUNDLE:
    [20, 28, 36, 44, 52, 60, 68].map(stick).join('') +
    rect(17, 24, 60, 6, CORAL, 3) +
    rect(17, 46, 60, 6, CORAL, 3),
  TRAY:
    shape('M8 38H88L80 68H16z', GREY) +
    each(rows(5, 5, [20, 24], [14, 0]), egg) +
    each(rows(6, 6, [13, 36], [14, 0]), egg) +
    shape('M6 42H90L82 70H14z', '#8FA0A8'),
  BOX:
    shape('M48 6L84 22L48 38L12 22z', SAND) +
    shape('M12 22L48 38V74L12 58z', CARD) +
    shape('M84 22L48 38V74L84 58z', EARTH) +
    shape('M26 16L62 32V44L70 40V28L34 12z', GOLD),
  PACK:
    rect(20, 12, 56, 56, CORAL, 4) +
    rect(20, 12, 56, 8, GOLD, 2) +
    rect(20, 60, 56, 8, GOLD, 2) +
    dot(48, 40, 13, PAPER) +
    at(48, 40, mango, 0.75),
  BAG:
    line('M36 26V18Q36 8 48 8T60 18V26', DEEP, 4) +
    shape('M22 24H74L79 66Q79 70 75 70H21Q17 70 17 66z', TEAL) +
    at(48, 48, mango, 1.1),
  BASKET:
    line('M18 36Q48 -14 78 36', EARTH, 5) +
    each(rows(3, 3, [32, 30], [16, 0]), mango, 0.9) +
    shape('M10 36H86L76 66Q75 70 70 70H26Q21 70 20 66z', CARD) +
    line('M16 48H80M19 59H77M34 38L37 68M48 38V68M62 38L59 68', EARTH, 2.5),
  BUNCH:
    line('M44 16Q14 30 22 58', GOLD, 11) +
    line('M52 16Q82 30 74 58', GOLD, 11) +
    line('M46 16Q30 40 38 65', '#E0A030', 11) +
    line('M50 16Q66 40 58 65', GOLD, 11) +
    line('M48 5V16', EARTH, 9),
  BOTTLE: at(48, 39, bottle, 1.3),
  TIN:
    rect(24, 14, 48, 50, CORAL) +
    oval(48, 64, 24, 6, CORAL) +
    oval(48, 14, 24, 6, GREY) +
    oval(48, 14, 18, 3.5, '#E3E9EB') +
    rect(24, 28, 48, 24, PAPER) +
    at(48, 41, mango, 0.8),
  JERRYCAN:
    rect(58, 4, 12, 10, NAVY, 2) +
    shape('M22 22Q22 12 32 12H68Q74 12 74 20V64Q74 70 68 70H28Q22 70 22 64z', GOLD) +
    rect(32, 18, 22, 8, PAPER, 4) +
    line('M34 36L62 60M62 36L34 60', '#C98A1E', 4),
  ROLL:
    shape('M22 14H66V62H22z', TEAL) +
    oval(22, 38, 10, 24, DEEP) +
    oval(22, 38, 4, 10, PAPER) +
    oval(66, 38, 10, 24, TEAL) +
    shape('M60 62H88V68H56z', TEAL),
  KG: scale + at(48, 15, mango, 0.85),
  LITRE:
    shape('M24 12H66L62 66Q62 70 58 70H32Q28 70 28 66z', '#E4F1F3') +
    shape('M26 32H64L62 66Q62 70 58 70H32Q28 70 28 66z', WATER) +
    line('M66 22H76Q80 22 79 27L76 46Q75 50 71 50H64', GREY, 4) +
    line('M24 12H66L62 66Q62 70 58 70H32Q28 70 28 66z', GREY, 3) +
    line('M32 32H40M33 44H41M34 56H42', DEEP, 2.5),
  METRE:
    rect(6, 26, 84, 24, GOLD, 3) +
    [14, 22, 30, 38, 46, 54, 62, 70, 78]
      .map((x, index) => line(`M${x + 2} 27V${index % 2 ? 40 : 34}`, NAVY, 2))
      .join(''),
};
