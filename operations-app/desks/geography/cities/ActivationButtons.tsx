import { Button } from '@vemora/ui';
import type { ActivationStatus } from '../../../api/geography/geography';
import { ACTIVATION_ACTIONS, ACTIVATION_TRANSITIONS, type ActivationChange } from './activation';

interface Props {
  status: ActivationStatus;
  busy: boolean;
  onPick: (next: ActivationChange['next']) => void;
}

/** A button for each state that can follow. */
export const ActivationButtons = ({ status, busy, onPick }: Props) =>
  ACTIVATION_TRANSITIONS[status]?.map((next) => {
    const { label, variant } = ACTIVATION_ACTIONS[next];
    return (
      <Button key={next} size="sm" variant={variant} disabled={busy} onPress={() => onPick(next)}>
        {label}
      </Button>
    );
  });
