import { useWindowDimensions } from 'react-native';
import { BREAKPOINTS } from '../theme/tokens';

export type Breakpoint = keyof typeof BREAKPOINTS;
export type SizeClass = 'compact' | Exclude<Breakpoint, 'wide'>;

const WIDEST_FIRST = ['xlarge', 'large', 'expanded', 'medium'] as const;

const sizeClassOf = (width: number): SizeClass =>
  WIDEST_FIRST.find((name) => width >= BREAKPOINTS[name]) ?? 'compact';

/** The size class of the window, never of the surrounding box. */
export const useBreakpoint = (): SizeClass => sizeClassOf(useWindowDimensions().width);

/** Whether the window is at least as wide as a breakpoint; "wide" may be asked for too. */
export const useIsWide = (breakpoint: Breakpoint = 'expanded'): boolean =>
  useWindowDimensions().width >= BREAKPOINTS[breakpoint];
