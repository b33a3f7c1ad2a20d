import { Button, type ButtonProps } from '@vemora/ui';

/** Opens and closes what stands below it. As wide with either label, it keeps its place under the finger. */
export const OpenButton = (props: ButtonProps) => (
  <Button variant="secondary" size="sm" style={{ minWidth: 150 }} {...props} />
);
