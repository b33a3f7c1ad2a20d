// The scenes of the kit's pictures about land and houses, on a ground of 120 by 96. Their subject stands in
// the middle, since frames of other shapes cut the edges off.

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

const WALL = '#FBE9D0';
const SKY = '#D5EFEB';
const GRASS = '#8CC8A0';
const FIELD = '#6FB08A';
/**
 * Lighter than the EARTH of tradeUnitScenes.mjs; each module keeps its own, so a change here
 * leaves the trade units alone.
 */
const EARTH = '#C08A5B';

/**
 * SVG paints in the order of the string, so the ground comes first and whatever is added later
 * lies on top. The rectangle covers the whole 120 by 96.
 */
const sky = rect(0, 0, 120, 96, SKY) + dot(98, 18, 8, '#FFE3A8');
/**
 * Holds the sky already, so a scene starts with it: anything put before it would be covered. The
 * grass begins at about y 60 and runs down to the lower edge.
 */
const meadow = sky + shape('M0 66Q30 56 62 63T120 60V96H0z', GRASS);
/**
 * Two ridges, the far one first; the darker field then covers its lower part and looks nearer.
 */
const hills =
  sky + shape('M0 54Q28 34 58 52T120 42V96H0z', GRASS) + shape('M0 70Q40 54 120 72V96H0z', FIELD);
/**
 * The road takes the lowest 14 units, 82 to 96, and its dashes run along the middle at 89. Round
 * caps lengthen each dash by 0.75 at both ends, so 8 on and 7 off look like 9.5 and 5.5.
 */
const street =
  meadow + rect(0, 82, 120, 14, GREY) + line('M4 89H116', PAPER, 1.5, 'stroke-dasharray="8 7"');

// Each stands on the point 0, 0.
const tree = rect(-1.5, -12, 3, 12, EARTH) + dot(0, -18, 9, DEEP) + dot(-5, -13, 6, TEAL);
/**
 * Up is negative: the walls go from -22 to 0, so `at(x, y, house)` sets the foot of the house on y
 * at any scale. The roof reaches 5 beyond the wall on both sides, and the chimney is painted after
 * it to stand on its right slope.
 */
const house =
  rect(-18, -22, 36, 22, WALL) +
  shape('M-23 -21L0 -41L23 -21z', CORAL) +
  rect(9, -39, 5, 10, CORAL) +
  rect(-5, -14, 10, 14, DEEP, 1) +
  rect(-15, -17, 7, 7, TEAL, 1) +
  rect(8, -17, 7, 7, TEAL, 1);
/**
 * Lays out a grid of panes centred on x 0, filled row by row from the lowest upwards. With 4
 * columns and step 9, index 5 is column 1 of row 1: x is (1 - 1.5) * 9 - 2.5 = -7 and y is -16 -
 * 10 = -26. The rows are always 10 apart; only the distance between columns can be set.
 */
const windows = (columns, rows, fill, step = 9) =>
  Array.from({ length: columns * rows }, (_, index) =>
    rect(
      ((index % columns) - (columns - 1) / 2) * step - 2.5,
      -16 - Math.floor(index / columns) * 10,
      5,
      6,
      fill,
      0.5,
    ),
  ).join('');
/**
 * Four rows of windows end at y -46, below the ledge that covers -57 to -52. The lowest row ends
 * at -10, one unit above the door, so a taller door would run into it.
 */
const flats =
  rect(-20, -54, 40, 54, WALL, 1) +
  rect(-22, -57, 44, 5, CORAL, 1) +
  windows(4, 4, TEAL) +
  rect(-4, -9, 8, 9, DEEP);
/**
 * At step 7.5 the three columns begin at -10, -2.5 and 5, which leaves 3 units of wall on either
 * side. The fifth row starts at -56, under the top at -62.
 */
const tower =
  rect(-13, -62, 26, 62, DEEP, 1) + windows(3, 5, '#9FDAD2', 7.5) + rect(-4, -8, 8, 8, NAVY);
/**
 * Six awning strips of 8 units span the wall from -24 to 24, in turn coral and paper. Each ends in
 * a half circle of radius 4 that reaches down to y -13, just above the window at -12.
 */
const shopFront =
  rect(-24, -20, 48, 20, PAPER) +
  rect(-19, -12, 22, 12, TEAL, 1) +
  rect(8, -13, 9, 13, DEEP, 1) +
  [-24, -16, -8, 0, 8, 16]
    .map((x, index) => shape(`M${x} -22h8v5a4 4 0 0 1-8 0z`, index % 2 ? PAPER : CORAL))
    .join('');
/**
 * Posts at -18, 0 and 18 with floors at -15 and -30 under a top at -44. The sand panel closes the
 * lower left bay; being painted last, it covers the inner half of the strokes around it.
 */
const frame =
  line('M-18 0V-44H18V0M0 0V-44M-18 -15H18M-18 -30H18', EARTH, 3) + rect(-18, -15, 18, 15, SAND);
/**
 * The arm is uneven, 14 units to the left of the mast and 30 to the right. Cable and load share x
 * 22: the load is 10 wide and starts at 17, so moving one means moving the other.
 */
const crane =
  line('M0 0V-60M-14 -54H30M0 -64L-12 -54M0 -64L26 -54', GOLD, 3) +
  line('M22 -54V-38', NAVY, 1.5) +
  rect(17, -38, 10, 5, CORAL);
/**
 * `hat` is finished markup, not a colour. It is added last so that it covers the head, and has to
 * use the same coordinates, with the feet at 0, 0 and the head around 0, -29.
 */
const person = (shirt, hat = '') =>
  dot(0, -29, 6, '#8A5A3C') + shape('M-10 0V-12A10 9 0 0 1 10 -12V0z', shirt) + hat;
/**
 * Made to the measure of the head in `person`: a half circle of radius 7 around y -30, over a head
 * of radius 6 around -29. Moving that head means moving this too.
 */
const helmet = shape('M-7 -30A7 7 0 0 1 7 -30z', GOLD) + line('M-8.5 -30H8.5', GOLD, 2);
/**
 * Land seen at a slant: the near edge lies on y 0 from -26 to 22, the far one at -18 from -14 to
 * 30. The same four corners are written again in `pegs` and `plotEdge`, so the three change
 * together.
 */
const plot = shape('M-26 0L-14 -18H30L22 0z', SAND);
/**
 * Each peg rises 8 units from its corner of the plot. The scenes add them after the plot and its
 * edge, so that they stand on both.
 */
const pegs = [
  [-26, 0],
  [-14, -18],
  [30, -18],
  [22, 0],
]
  .map(([x, y]) => line(`M${x} ${y}v-8`, CORAL, 2.5))
  .join('');
const plotEdge = line('M-26 0L-14 -18H30L22 0z', NAVY, 1.2, 'stroke-dasharray="3 3"');

// Signs, around the point 0, 0.
const pin = shape('M0 14C-13 0-11-14 0-14S13 0 0 14z', CORAL) + dot(0, -4, 4, PAPER);
/**
 * The paper disc is 2 units larger than the coloured one and shows as a ring, which sets the badge
 * off from any scene. `sign` is path data around 0, 0 and should stay within radius 10.
 */
const badge = (fill, sign) => dot(0, 0, 12, PAPER) + dot(0, 0, 10, fill) + line(sign, PAPER, 3);
const tick = badge(TEAL, 'M-4.5 0.5L-1 4L5 -3.5');
const plus = badge(CORAL, 'M-5 0H5M0 -5V5');
/**
 * The ring is written out because `dot` can only fill. Its centre at -3 and radius of 6 put its
 * right side at x 3, where the shaft begins.
 */
const key =
  line('M3 0H20M15 0V5M20 0V5', GOLD, 3.5) +
  `<circle cx="-3" cy="0" r="6" fill="none" stroke="${GOLD}" stroke-width="3.5"/>`;
/**
 * Stacked from the bottom up: level 0 lies at y 0 and level 3 at -15. The order matters, since
 * each coin must cover the back of the one below to leave only its front rim in view.
 */
const coins = [0, 1, 2, 3]
  .map(
    (level) =>
      `<ellipse cx="0" cy="${-level * 5}" rx="11" ry="5" fill="${GOLD}" stroke="${EARTH}" stroke-width="1"/>`,
  )
  .join('');
const note =
  rect(-20, -11, 40, 22, TEAL, 2) + rect(-17, -8, 34, 16, '#7FD3C9', 1) + dot(0, 0, 5, TEAL);
/**
 * The coral heading rounds its upper corners by 3, as the sheet does, or it would stick out there.
 * In the lower row x 0 counts as false, so the middle dot alone is teal.
 */
const calendar =
  rect(-13, -12, 26, 25, PAPER, 3) +
  shape('M-13 -5V-9a3 3 0 0 1 3-3H10a3 3 0 0 1 3 3V-5z', CORAL) +
  [-7, 0, 7].map((x) => dot(x, 0, 1.8, GREY) + dot(x, 7, 1.8, x ? GREY : TEAL)).join('');
/**
 * Placed in the coordinates of the whole picture, unlike the signs above, so scenes add it without
 * `at`. Its corners keep 14 units from every edge, 14 to 106 across and 14 to 82 down. It goes
 * last in a scene to lie over the view.
 */
const viewfinder =
  line('M14 28V14H30M90 14H106V28M106 68V82H90M30 82H14V68', NAVY, 4) + dot(60, 82, 5, CORAL);

const desk = rect(0, 0, 120, 96, '#E9E2D3');
/** A document: what it is about stands between its heading and its lines. */
const paper = (about) =>
  desk +
  at(
    60,
    48,
    rect(-27, -40, 60, 82, '#D3C8B2', 3) +
      rect(-30, -42, 60, 82, PAPER, 3) +
      rect(-22, -35, 30, 4, DEEP, 2) +
      rect(-22, -28, 44, 2.5, GREY, 1) +
      about +
      rect(-22, 20, 44, 2.5, GREY, 1) +
      rect(-22, 26, 36, 2.5, GREY, 1),
  );
/**
 * Stands in the coordinates of the sheet, at its lower right, and is passed to `paper` as part of
 * `about`. The ribbon reaches y 44, a little past the sheet's lower edge at 40.
 */
const seal =
  dot(18, 30, 7, CORAL) + dot(18, 30, 4, '#FFB3A0') + shape('M14 35l-2 9l6-3l6 3l-2-9z', CORAL);
/**
 * Starts at x, y and runs 20 units to the right: 6 + 5 + 5 of curves and 4 of straight line. The
 * sale agreement sets two at -22 and 2, so they end at -2 and 22 and fill the width of the text
 * with a gap of 4.
 */
const signature = (x, y) => line(`M${x} ${y}q4-9 6-2t5-3t5 2h4`, NAVY, 1.6);

/**
 * Each value is bare SVG markup, which makePropertyPictures.mjs wraps in an `svg` element of 120
 * by 96. The key gives the file its name: AGRICULTURAL_LAND becomes agricultural-land.webp. That
 * script doesn't empty its folder, so a renamed key leaves the old picture behind. Within a scene
 * the order is the depth: ground first, then what stands on it, then signs.
 */
export const PROPERTY_SCENES = {
  LAND: hills + at(34, 72, tree, 1.1) + line('M62 96Q70 80 60 70T76 54', SAND, 4),
  RESIDENTIAL_PLOT:
    meadow +
    at(58, 84, plot + plotEdge + pegs, 1.3) +
    at(60, 72, line('M-12 0V-12L0 -22L12 -12V0z', NAVY, 1.8, 'stroke-dasharray="4 3"')),
  AGRICULTURAL_LAND:
    hills +
    [0, 1, 2, 3, 4, 5, 6]
      .map((row) => line(`M60 56L${row * 26 - 18} 96`, row % 2 ? DEEP : GOLD, 4))
      .join('') +
    at(
      60,
      62,
      shape(
        'M0 0V-14C-12 -14-12 -24-12 -24C-2 -24 0 -16 0 -16C0 -16 2 -26 13 -26C13 -26 13 -14 0 -13z',
        DEEP,
      ),
      1.2,
    ),
  COMMERCIAL_LAND:
    street +
    at(18, 82, tower, 0.85) +
    at(104, 82, tower, 0.7) +
    at(58, 80, plot + plotEdge + pegs) +
    at(
      60,
      56,
      line('M0 14V0', EARTH, 3) + rect(-13, -12, 26, 13, CORAL, 2) + rect(-8, -7, 16, 3, PAPER, 1),
    ),
  HOUSE: meadow + at(96, 78, tree) + at(56, 84, house, 1.45),
  APARTMENT: meadow + at(20, 82, tree) + at(62, 86, flats, 1.3),
  COMMERCIAL_BUILDING: street + at(60, 70, tower) + at(60, 82, shopFront, 1.25),
  DEVELOPMENT: meadow + at(32, 84, flats, 0.95) + at(74, 84, frame) + at(98, 84, crane, 0.95),
  ESTATE: street + at(24, 78, house, 0.8) + at(60, 80, house, 0.95) + at(97, 78, house, 0.8),
  DEVELOPMENT_UNIT:
    meadow +
    at(60, 88, flats, 1.35) +
    at(66, 52, rect(-7, -8, 14, 16, PAPER, 2) + rect(-4.5, -5.5, 9, 11, CORAL, 1)),
  INVESTMENT_PROPERTY:
    meadow +
    at(42, 84, house, 1.15) +
    [0, 1, 2].map((bar) => rect(76 + bar * 12, 72 - bar * 11, 8, 12 + bar * 11, TEAL, 1)).join('') +
    line('M74 58L88 46L96 50L110 32M101 32H110V41', CORAL, 3),
  HOME_LIST:
    meadow +
    at(46, 84, house, 1.25) +
    at(
      94,
      86,
      line('M0 0V-34H-12', EARTH, 3) +
        rect(-24, -31, 22, 17, CORAL, 2) +
        rect(-20, -27, 14, 2.5, PAPER, 1) +
        rect(-20, -22, 9, 2.5, PAPER, 1),
    ),
  ROLE_AGENT: meadow + at(36, 80, house, 1.05) + at(82, 88, person(TEAL), 1.5) + at(54, 58, key),
  ROLE_DEVELOPER:
    meadow +
    at(30, 84, frame, 0.95) +
    at(8, 84, crane, 0.95) +
    at(82, 88, person(CORAL, helmet), 1.5),
  HOME_ADD: meadow + at(56, 84, house, 1.35) + at(92, 34, plus, 1.2),
  HOME_VISITS:
    meadow + at(46, 84, house, 1.2) + at(80, 86, person(TEAL), 0.95) + at(92, 34, calendar),
  HOME_OFFERS:
    meadow +
    at(46, 84, house, 1.25) +
    at(
      90,
      46,
      shape('M-18 -2L-4 -16H14a3 3 0 0 1 3 3V12a3 3 0 0 1-3 3H-4z', CORAL) +
        dot(-7, -1, 2.5, PAPER) +
        line('M1 -5H11M1 1H11M1 7H7', PAPER, 2),
    ),
  HOME_SALES: meadow + at(48, 84, house, 1.3) + at(92, 36, tick, 1.15) + at(84, 70, key, 1.1),
  HOME_PROJECTS:
    rect(0, 0, 120, 96, DEEP) +
    line('M0 24H120M0 48H120M0 72H120M24 0V96M48 0V96M72 0V96M96 0V96', '#23827B', 1) +
    line('M34 76V42L60 22L86 42V76zM52 76V56H68V76M34 42H86', PAPER, 2.5) +
    line('M34 84H86M34 81V87M86 81V87', GOLD, 1.8),
  HOME_BUYERS:
    meadow +
    at(60, 74, house, 1.2) +
    at(28, 90, person(TEAL), 1.2) +
    at(94, 90, person(CORAL), 1.2),
  HOME_MONEY: meadow + at(46, 82, house, 1.2) + at(86, 84, note) + at(98, 70, coins),
  LOCATION_GPS:
    meadow +
    at(
      60,
      50,
      rect(-20, -38, 40, 74, NAVY, 6) +
        rect(-16, -31, 32, 58, '#BFE5DF', 2) +
        line('M-16 8L16 -10M-6 27L4 -31', PAPER, 4),
    ) +
    `<circle cx="60" cy="60" r="10" fill="none" stroke="${CORAL}" stroke-width="1.5"/>` +
    at(60, 46, pin),
  LOCATION_MANUAL:
    sky +
    at(
      60,
      52,
      shape('M-44 -26L-15 -32V28L-44 34z', '#BFE0C8') +
        shape('M-15 -32L15 -26V34L-15 28z', GRASS) +
        shape('M15 -26L44 -32V28L15 34z', '#BFE0C8') +
        line('M-40 14Q-10 -8 8 8T42 -8', PAPER, 4),
    ) +
    at(58, 44, pin, 1.1) +
    at(78, 68, shape('M0 0L16 6L9 9L6 16z', NAVY), 1.2),
  STAGE_STARTING:
    meadow +
    at(58, 86, plot + plotEdge + pegs, 1.45) +
    at(60, 78, shape('M-14 0Q-4 -14 6 -6T20 0z', EARTH)) +
    at(88, 74, line('M0 0L-10 -30', EARTH, 3) + shape('M-4 0L5 -3L6 8Q1 13-2 10z', NAVY)),
  STAGE_BUILDING: meadow + at(52, 86, frame, 1.35) + at(88, 86, crane, 1.15),
  STAGE_READY: meadow + at(54, 86, flats, 1.2) + at(92, 38, tick, 1.25),
  PHOTO_EXTERIOR: meadow + at(60, 76, house, 1.2) + viewfinder,
  PHOTO_INTERIOR:
    rect(0, 0, 120, 70, WALL) +
    rect(0, 70, 120, 26, SAND) +
    rect(30, 22, 22, 20, SKY, 1) +
    line('M41 22V42M30 32H52', PAPER, 1.5) +
    at(64, 74, rect(-24, -20, 48, 14, TEAL, 5) + rect(-28, -12, 56, 11, DEEP, 4)) +
    at(94, 72, line('M0 0V-30', NAVY, 2) + shape('M-8 -26L-5 -38H5L8 -26z', GOLD)) +
    viewfinder,
  PHOTO_LAND: hills + at(42, 72, tree) + viewfinder,
  PROMO_SHARE:
    meadow +
    at(44, 84, house, 1.2) +
    line('M82 44L102 30M82 44L102 58', NAVY, 2.5) +
    dot(82, 44, 6, CORAL) +
    dot(102, 30, 6, TEAL) +
    dot(102, 58, 6, TEAL),
  PROMO_AD:
    meadow +
    at(82, 84, house, 1.1) +
    at(
      34,
      46,
      shape('M-16 -6H-4L16 -18V20L-4 8H-16z', CORAL) +
        shape('M-12 8h8l3 14h-8z', DEEP) +
        line('M23 -8L29 -12M24 1H31M23 10L29 14', NAVY, 2.5),
    ),
  PAPER_TITLE: paper(
    shape('M-16 12L-10 -18L14 -14L18 10z', GRASS) +
      line('M-16 12L-10 -18L14 -14L18 10z', DEEP, 2) +
      seal,
  ),
  PAPER_CERTIFICATE_OF_CUSTOMARY_OWNERSHIP: paper(
    at(0, 14, tree, 1.2) + line('M-20 14H20', EARTH, 2) + seal,
  ),
  PAPER_LEASE_AGREEMENT_HEAD_LEASE: paper(at(-8, -4, key, 1.1) + at(14, 8, calendar, 0.55)),
  PAPER_AUTHORITY_LETTER: paper(at(-8, 14, person(TEAL), 0.95) + at(14, 0, tick, 0.8)),
  PAPER_SALE_AGREEMENT: paper(at(0, 8, house, 0.68) + signature(-22, 36) + signature(2, 36)),
  PAPER_SURVEY_REPORT: paper(
    line('M0 -20L-12 14M0 -20L12 14M-7 2H7', NAVY, 2.5) +
      dot(0, -20, 3.5, CORAL) +
      line('M-20 14H20M-14 14v-3M-7 14v-3M0 14v-3M7 14v-3M14 14v-3', DEEP, 1.5),
  ),
  PAPER_DEED_PLAN: paper(
    line(
      'M-20 -18H20M-20 -8H20M-20 2H20M-20 12H20M-20 -18V12M-7 -18V12M7 -18V12M20 -18V12',
      GREY,
      1,
    ) +
      shape('M-7 -8H7L14 2L7 12H-7z', '#FFB3A0') +
      line('M-7 -8H7L14 2L7 12H-7z', CORAL, 2),
  ),
  PAPER_TRANSFER_EVIDENCE: paper(
    line('M-18 -8H16M9 -15L16 -8L9 -1', TEAL, 3.5) + line('M18 9H-16M-9 2L-16 9L-9 16', CORAL, 3.5),
  ),
};
