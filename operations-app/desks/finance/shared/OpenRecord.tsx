import { Button } from '@vemora/ui';
import { useFinancePlace } from './useFinancePlace';

export interface OpenRecordProps {
  /** The section of the finance desk that the record belongs to. */
  section: string;
  id: string;
  /** Tells the buttons of a list apart for who can't see them, as in "batch 1A2B3C4D". */
  name: string;
  /** What the button says. */
  button?: string;
}

/** Leads to a record of the finance desk. */
export function OpenRecord({ section, id, name, button = 'Open' }: OpenRecordProps) {
  const { open } = useFinancePlace();
  return (
    <Button
      variant="secondary"
      size="sm"
      accessibilityLabel={`${button} ${name}`}
      {...open(section, id)}
    >
      {button}
    </Button>
  );
}
