import { Button } from '@vemora/ui';

interface Props {
  on: boolean;
  words: { on: string; off: string };
  onToggle: () => void;
  disabled?: boolean;
}

/** A setting that is on or off, and says in words which. */
export const ToggleButton = ({ on, words, onToggle, ...button }: Props) => (
  <Button {...button} size="sm" variant={on ? 'primary' : 'secondary'} onPress={onToggle}>
    {on ? words.on : words.off}
  </Button>
);
