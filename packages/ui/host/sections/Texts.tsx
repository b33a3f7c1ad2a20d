/*
 * Shows a line in each type variant, then a long text in each listed tone.
 */
import { type TextTone, ThemedText } from '../../src/components/Text';
import { Stack } from '../../src/layout/Arrange';
import { TYPE, type TypeVariant } from '../../src/theme/tokens';
import { Example } from '../Example';
import { LONG_TEXT } from '../samples';

/**
 * Taken from the theme's own table, so a new variant appears here by itself; the tones below have
 * to be listed by hand.
 */
const VARIANTS = Object.keys(TYPE) as TypeVariant[];
const TONES: TextTone[] = ['default', 'muted', 'accent', 'alert'];

export const Texts = () => (
  <Stack>
    {VARIANTS.map((variant) => (
      <ThemedText key={variant} variant={variant}>
        {variant}: 128,500 shillings
      </ThemedText>
    ))}
    {TONES.map((tone) => (
      <Example key={tone} title={`Tone ${tone}`}>
        <ThemedText tone={tone}>{LONG_TEXT}</ThemedText>
      </Example>
    ))}
  </Stack>
);
