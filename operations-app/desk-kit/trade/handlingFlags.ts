/** What an item asks of those who carry it. */
export const HANDLING_FLAGS = [
  'FRAGILE',
  'LIQUID',
  'FOOD',
  'TEMPERATURE_SENSITIVE',
  'HEAVY_EQUIPMENT',
  'OVERSIZED',
  'UPRIGHT',
  'NON_STACKABLE',
  'SPECIAL',
] as const;
export type HandlingFlag = (typeof HANDLING_FLAGS)[number];
