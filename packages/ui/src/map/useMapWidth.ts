import { useOwnWidth } from '../layout/useOwnWidth';

const WIDTH_BEFORE_LAYOUT = 320;
const MIN_WIDTH = 200;

/** How wide a map is, in whole points; a guess until it has been measured. */
export function useMapWidth() {
  const { width, onLayout } = useOwnWidth();
  return {
    width: Math.max(MIN_WIDTH, Math.round(width ?? WIDTH_BEFORE_LAYOUT)),
    measured: width !== undefined,
    onLayout,
  };
}
