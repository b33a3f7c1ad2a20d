import type { ButtonVariant, Tone } from '@vemora/ui';
import type { ActivationStatus } from '../../../api/geography/geography';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { codeLabels } from '../../../desk-kit/words';

/** The states to which staff may move a country or a city; none leads back to the first. */
type ActivationTarget = Exclude<ActivationStatus, 'CONFIGURED'>;

export const activationLabel = codeLabels(
  {
    CONFIGURED: 'Not open',
    READY_FOR_ACTIVATION: 'Ready to open',
    ACTIVE: 'Open for business',
    SUSPENDED: 'Temporarily closed',
    DEACTIVATED: 'Permanently closed',
  } satisfies Record<ActivationStatus, string>,
  (code) => code,
);

const TONES: Partial<Record<ActivationStatus, Tone>> = {
  ACTIVE: 'healthy',
  SUSPENDED: 'alert',
  DEACTIVATED: 'alert',
};
export const activationTone = (status: ActivationStatus): Tone => TONES[status] ?? 'neutral';

export const ACTIVATION_TRANSITIONS: Readonly<
  Partial<Record<ActivationStatus, readonly ActivationTarget[]>>
> = {
  CONFIGURED: ['READY_FOR_ACTIVATION'],
  READY_FOR_ACTIVATION: ['ACTIVE'],
  ACTIVE: ['SUSPENDED'],
  SUSPENDED: ['ACTIVE', 'DEACTIVATED'],
};

export const ACTIVATION_ACTIONS: Readonly<
  Record<ActivationTarget, { label: string; variant: ButtonVariant }>
> = {
  READY_FOR_ACTIVATION: { label: 'Mark ready to open', variant: 'secondary' },
  ACTIVE: { label: 'Open for business', variant: 'secondary' },
  SUSPENDED: { label: 'Temporarily close', variant: 'danger' },
  DEACTIVATED: { label: 'Close permanently', variant: 'danger' },
};

export interface ActivationChange {
  kind: 'country' | 'city';
  id: string;
  name: string;
  status: ActivationStatus;
  next: ActivationTarget;
}

export const activationDone = ({ name, next }: ActivationChange): string =>
  `${name} is ${activationLabel(next).toLowerCase()}.`;

export function activationWords({ kind, name, status, next }: ActivationChange): DecisionWords {
  const { label, variant } = ACTIVATION_ACTIONS[next];
  return {
    title: `${label}: ${name}?`,
    body: `This moves the ${kind} from ${activationLabel(status)} to ${activationLabel(next)}. It is recorded in the audit log.`,
    confirmLabel: label,
    confirmVariant: variant === 'danger' ? 'danger' : 'primary',
  };
}
