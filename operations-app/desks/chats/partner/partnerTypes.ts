import type { AvatarKind } from '@vemora/ui';

export const PARTNER_TYPE_LABEL: Partial<Record<string, { label: string; avatar: AvatarKind }>> = {
  MERCHANT: { label: 'Merchant', avatar: 'merchant' },
  RIDER: { label: 'Delivery Partner', avatar: 'rider' },
  FACILITY: { label: 'PUDO Partner', avatar: 'pudo' },
  CUSTOMER: { label: 'Customer', avatar: 'customer' },
};

/** How a kind of partner is shown; one that this version doesn't know by its code. */
export const partnerType = (code: string): { label: string; avatar: AvatarKind } =>
  PARTNER_TYPE_LABEL[code] ?? { label: code, avatar: 'person' };
