import { TOKENS } from '../../theme/tokens';

const MIN_HEIGHT = 40;
const MAX_HEIGHT = 132;
const COMFORTABLE_LINE = 24;
const COMFORTABLE_PADDING = 20;

interface ComposerLayout {
  /** The field has a row of its own. */
  stacked: boolean;
  minHeight: number;
  maxHeight: number;
}

export function composerLayout(
  { width, fontScale }: { width: number; fontScale: number },
  comfortable: boolean,
): ComposerLayout {
  if (!comfortable) return { stacked: false, minHeight: MIN_HEIGHT, maxHeight: MAX_HEIGHT };
  const oneLine = Math.ceil(COMFORTABLE_LINE * fontScale) + COMFORTABLE_PADDING;
  const minHeight = Math.max(TOKENS.touchTarget, oneLine);
  return {
    stacked: width < 340 || fontScale > 1.25,
    minHeight,
    maxHeight: Math.max(MAX_HEIGHT, minHeight),
  };
}
