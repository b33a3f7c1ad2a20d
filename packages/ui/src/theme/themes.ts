import { colorMix } from './colorMix';
import { contrastRatio, pickAccessibleTextColor } from './contrast';
import { INK, PALETTE, STATUS, WARM_STONE, WHITE } from './tokens';

export type ThemeBrand =
  'operations' | 'merchants' | 'delivery-partners' | 'consumer' | 'pudo-partners';

/** What a brand decides; everything else of a theme follows from it. */
export interface BrandColors {
  brand: ThemeBrand;
  /** Page background. */
  surface: string;
  /** Background of navigation chrome and of the logo. */
  chrome: string;
  chromeText: string;
  /** Primary buttons, selection and focus accents. */
  primaryAction: string;
  alert: string;
  text: string;
  /** The accent used on chrome; `primaryAction` where absent. */
  chromeAccent?: string;
  conversationSurface?: string;
  success?: string;
  warning?: string;
  info?: string;
}

export interface Theme extends BrandColors {
  border: string;
  neutralBg: string;
  /** Background of raised things: cards, fields, sheets. */
  elevated: string;
  textMuted: string;
  onPrimaryAction: string;
  onAlert: string;
  success: string;
  warning: string;
  info: string;
}

export function buildTheme(colors: BrandColors): Theme {
  const { text, surface } = colors;
  const readableOn = (fill: string) => pickAccessibleTextColor(fill, [INK, WHITE]);
  return {
    ...colors,
    border: colorMix(text, 18, surface),
    neutralBg: colorMix(text, 8, surface),
    elevated: colorMix(surface, 94, WHITE),
    textMuted: colorMix(text, 64, surface),
    onPrimaryAction: readableOn(colors.primaryAction),
    onAlert: readableOn(colors.alert),
    success: colors.success ?? STATUS.success,
    warning: colors.warning ?? STATUS.warning,
    info: colors.info ?? STATUS.info,
  };
}

const { teal, navy, coral, paper, ink } = PALETTE;
const DARKER_TEAL = colorMix(teal, 80, '#000000');

export const operationsTheme = buildTheme({
  brand: 'operations',
  surface: paper,
  chrome: navy,
  chromeText: paper,
  primaryAction: teal,
  alert: coral,
  text: ink,
});

export const merchantsTheme: Theme = { ...operationsTheme, brand: 'merchants' };

export const deliveryPartnersTheme = buildTheme({
  brand: 'delivery-partners',
  surface: ink,
  chrome: ink,
  chromeText: paper,
  primaryAction: coral,
  alert: coral,
  text: paper,
  chromeAccent: DARKER_TEAL,
});

export const customerTheme = buildTheme({
  brand: 'consumer',
  surface: paper,
  chrome: teal,
  chromeText: ink,
  primaryAction: coral,
  alert: coral,
  text: ink,
  chromeAccent: colorMix(teal, 55, WHITE),
  conversationSurface: WARM_STONE,
});

export const pudoPartnersTheme = buildTheme({
  brand: 'pudo-partners',
  surface: paper,
  chrome: ink,
  chromeText: paper,
  primaryAction: teal,
  alert: coral,
  text: ink,
  chromeAccent: DARKER_TEAL,
});

export type StatusTone = 'neutral' | 'success' | 'warning' | 'info' | 'alert' | 'error';

export function statusColors(theme: Theme, tone: StatusTone) {
  if (tone === 'neutral') {
    return { fg: theme.text, bg: theme.neutralBg, border: theme.border, solid: theme.textMuted };
  }
  const solid = theme[tone === 'error' ? 'alert' : tone];
  return {
    fg: colorMix(solid, 55, theme.text),
    bg: colorMix(solid, 12, theme.surface),
    border: colorMix(solid, 40, theme.surface),
    solid,
  };
}

/** For tinted fills. */
export const tintBackground = (color: string, theme: Theme, percent = 16): string =>
  colorMix(color, percent, theme.surface);

/** For tinted text and icons that stay readable. */
export const tintForeground = (color: string, theme: Theme, percent = 55): string =>
  colorMix(color, percent, theme.text);

/** For things drawn on navigation chrome. */
export const tintChrome = (color: string, theme: Theme, percent: number): string =>
  colorMix(color, percent, theme.chrome);

/** The chrome colour for a mark on the page; another where the page itself has that colour. */
export const chromeOnPage = ({ chrome, surface, textMuted }: Theme): string =>
  chrome === surface ? textMuted : chrome;

/** The logo's colours on a background, its knockout. */
export const logoColors = (knockout: string, theme: Theme) => ({
  mark: contrastRatio(teal, knockout) >= 3 ? teal : theme.chromeText,
  knockout,
  spark: coral,
});
