import { InlineAlert } from '@vemora/ui';

interface Props {
  children?: string;
}

/** Heads what only staff see. */
export const InternalNotice = ({
  children = 'Internal. The candidate never sees this.',
}: Props) => <InlineAlert>{children}</InlineAlert>;
