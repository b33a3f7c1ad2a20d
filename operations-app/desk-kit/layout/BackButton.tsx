import { Button } from '@vemora/ui';
import type { ComponentProps } from 'react';

type Props = Omit<ComponentProps<typeof Button>, 'variant' | 'size' | 'icon'>;

/** Leads back to where a record or a view was opened. */
export const BackButton = (button: Props) => (
  <Button {...button} variant="secondary" size="sm" icon="arrow-left" />
);
