/*
 * Shows a payment method as a choice card, looking up a label and an icon by its code and handing
 * the selection props on unchanged.
 */
import type { IconName } from '../icons/iconNames';
import { ChoiceCard, type ChoiceCardProps } from './ChoiceCard';

export interface PaymentMethodChoiceProps
  extends Pick<ChoiceCardProps, 'selected' | 'disabled' | 'onPress' | 'testID'> {
  /** The method's code; unknown ones are shown as they are. */
  method: string;
  /** Stands in place of the method's own label. */
  label?: string;
}

const METHODS = new Map<string, { label?: string; icon: IconName }>([
  ['MTN', { label: 'MTN Mobile Money', icon: 'smartphone' }],
  ['AIRTEL', { label: 'Airtel Money', icon: 'smartphone' }],
  ['VISA', { label: 'Visa card', icon: 'card' }],
  ['MASTERCARD', { label: 'Mastercard', icon: 'card' }],
  ['CARD', { label: 'Bank card', icon: 'card' }],
  ['PAYOUT_BALANCE', { icon: 'wallet' }],
]);

export function PaymentMethodChoice({ method, label, ...choice }: PaymentMethodChoiceProps) {
  // The caller's label wins, then the table's, then the code itself. PAYOUT_BALANCE has only an
  // icon here, so it shows its code beside a wallet; an unlisted BANK gets the card icon.
  const known = METHODS.get(method);
  return (
    <ChoiceCard {...choice} label={label ?? known?.label ?? method} icon={known?.icon ?? 'card'} />
  );
}
