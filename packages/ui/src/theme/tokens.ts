export const PALETTE = {
  teal: '#00A896',
  navy: '#0A192F',
  coral: '#FF6B4A',
  paper: '#F7F5F0',
  ink: '#1E2528',
} as const;

export const WHITE = '#ffffff';
export const INK = PALETTE.ink;
export const WARM_STONE = '#EFEBE3';

export const STATUS = { success: '#1E9E5A', warning: '#C98200', info: '#2F6FDB' } as const;

export const TOKENS = {
  fontFamily: 'Plus Jakarta Sans',
  monoFamily: 'monospace',
  space: { 1: 4, 2: 8, 3: 12, 4: 16, 5: 24, 6: 32, 7: 48, 8: 64 },
  radius: { sm: 4, md: 8, lg: 12, xl: 16, pill: 999 },
  shadowColor: PALETTE.navy,
  elevation: {
    flat: {
      shadowOpacity: 0,
      shadowRadius: 0,
      shadowOffset: { width: 0, height: 0 },
      elevation: 0,
    },
    resting: {
      shadowOpacity: 0.06,
      shadowRadius: 3,
      shadowOffset: { width: 0, height: 1 },
      elevation: 1,
    },
    raised: {
      shadowOpacity: 0.14,
      shadowRadius: 18,
      shadowOffset: { width: 0, height: 8 },
      elevation: 6,
    },
  },
  touchTarget: 44,
  motion: { fast: 120, base: 200, slow: 320 },
  width: { form: 560, reading: 720, page: 1200, max: 1440 },
} as const;

/** A step of the spacing scale; 0 means no space at all. */
export type SpaceStep = keyof typeof TOKENS.space | 0;
export const spacing = (step: SpaceStep): number => (step === 0 ? 0 : TOKENS.space[step]);

const TABULAR: ['tabular-nums'] = ['tabular-nums'];

export const TYPE = {
  display: { fontSize: 32, lineHeight: 40, fontWeight: '800', letterSpacing: -0.5 },
  title: { fontSize: 24, lineHeight: 32, fontWeight: '700', letterSpacing: -0.3 },
  heading: { fontSize: 18, lineHeight: 26, fontWeight: '700', letterSpacing: -0.1 },
  subheading: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  body: { fontSize: 15, lineHeight: 22, fontWeight: '400' },
  bodySmall: { fontSize: 13, lineHeight: 19, fontWeight: '400' },
  label: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  caption: { fontSize: 12, lineHeight: 16, fontWeight: '500' },
  overline: {
    fontSize: 11,
    lineHeight: 14,
    fontWeight: '700',
    letterSpacing: 0.8,
    textTransform: 'uppercase',
  },
  metric: {
    fontSize: 30,
    lineHeight: 36,
    fontWeight: '700',
    letterSpacing: -0.5,
    fontVariant: TABULAR,
  },
  button: { fontSize: 15, lineHeight: 20, fontWeight: '600' },
  numeric: { fontSize: 15, lineHeight: 22, fontWeight: '600', fontVariant: TABULAR },
} as const;

export type TypeVariant = keyof typeof TYPE;

export const FONT_SIZE = {
  overline: TYPE.overline.fontSize,
  caption: TYPE.caption.fontSize,
  bodySmall: TYPE.bodySmall.fontSize,
  body: TYPE.body.fontSize,
  heading: TYPE.heading.fontSize,
  title: TYPE.title.fontSize,
  metric: TYPE.metric.fontSize,
  display: TYPE.display.fontSize,
} as const;

/** Window widths. "wide" is a width to ask for, never a size class. */
export const BREAKPOINTS = {
  medium: 640,
  wide: 700,
  expanded: 1024,
  large: 1280,
  xlarge: 1600,
} as const;
