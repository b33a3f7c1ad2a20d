import { TRADE_UNIT_IMAGES } from './tradeUnitImages';

export type TradeUnit = keyof typeof TRADE_UNIT_IMAGES;

/** Every unit in which goods are sold, by the code that listings carry. */
export const TRADE_UNITS = Object.keys(TRADE_UNIT_IMAGES) as TradeUnit[];

const COMMON_TRADE_UNITS: readonly TradeUnit[] = [
  'BOX',
  'CARTON',
  'SACK',
  'CRATE',
  'DOZEN',
  'KG',
  'LITRE',
];

/** Those to choose from before somebody asks for more; the chosen one stays among them. */
export const shortList = (chosen: string): TradeUnit[] =>
  TRADE_UNITS.filter((unit) => unit === chosen || COMMON_TRADE_UNITS.includes(unit));

export const tradeUnitLabel = (unit: TradeUnit): string =>
  unit === 'KG' ? 'kg' : unit.charAt(0) + unit.slice(1).toLowerCase();
