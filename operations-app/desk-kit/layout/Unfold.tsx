import { Button, Stack } from '@vemora/ui';
import { type ReactNode, useState } from 'react';

interface Props {
  /** What the button says while the rest is hidden, and while it shows. */
  words: { show: string; hide: string };
  /** As when an address names something in there. */
  startsOpen?: boolean;
  children: ReactNode;
}

/**
 * What is rarely needed, behind a button. Closed ones may stand beside each other in a row that wraps.
 * Whatever is typed in there must be kept further up.
 */
export function Unfold({ words, startsOpen = false, children }: Props) {
  const [open, setOpen] = useState(startsOpen);
  return (
    <Stack gap={3} style={open ? { width: '100%' } : { maxWidth: '100%' }}>
      <Button variant="secondary" size="sm" onPress={() => setOpen(!open)}>
        {open ? words.hide : words.show}
      </Button>
      {open && children}
    </Stack>
  );
}
