import { formatUgx } from '../format/format';
import type { CollectionItem } from './collectionRecords';

export const codeWords = (code?: string | null): string =>
  (code ?? '').toLowerCase().replaceAll('_', ' ');

export const plural = (count: number, one: string, many = `${one}s`): string =>
  count === 1 ? one : many;

export const unitWord = ({ tradeUnit }: CollectionItem): string =>
  codeWords(tradeUnit) || 'stock item';

const SPECIAL_PLURAL = new Map([
  ['kg', 'kg'],
  ['box', 'boxes'],
]);

/** How much is left, in the units in which it is sold. */
export function stockText(item: CollectionItem): string {
  const left = item.availableSellingUnits;
  if (left === null || left === undefined) return 'Stock not known';
  if (left === 0) return 'Sold out';
  const unit = unitWord(item);
  return `${left.toLocaleString()} ${plural(left, unit, SPECIAL_PLURAL.get(unit))} left`;
}

/** Leaves out what isn't known. */
const joined = (parts: unknown[], between: string) => parts.filter(Boolean).join(between);

/** What tells a listing from others of its name. */
export function detailLine(item: CollectionItem): string {
  const { vehicle, areaSqm, moq } = item;
  const made = vehicle && [vehicle.make, vehicle.model, vehicle.year];
  return joined(
    [
      item.variant,
      made ? joined(made, ' ') : codeWords(item.kind),
      item.section,
      item.category,
      item.location,
      areaSqm && `${Number(areaSqm).toLocaleString('en-US')} m²`,
      moq && joined([`MOQ ${moq}`, codeWords(item.tradeUnit)], ' '),
    ],
    ' · ',
  );
}

/** For those who sell in bulk. */
export function packLine(item: CollectionItem): string {
  const inOne = item.unitsPerTradeUnit ?? 0;
  return joined([item.variant, inOne > 1 && `${inOne} items in one ${unitWord(item)}`], ' · ');
}

const hasPrice = ({ price }: CollectionItem) =>
  price !== null && price !== undefined && price !== '' && price !== 0;

export const priceText = (item: CollectionItem): string =>
  hasPrice(item) ? formatUgx(item.price) : 'No price';

/** For those who sell in bulk. */
export const packPrice = (item: CollectionItem): string =>
  hasPrice(item) ? `${priceText(item)} / ${unitWord(item)}` : priceText(item);

const WHOLESALE_STATUS = new Map([
  ['HIDDEN_BY_VEMORA', 'Hidden by Vemora'],
  ['ENABLED', 'Wholesale on'],
]);

export const wholesaleStatus = ({ status }: CollectionItem): string =>
  WHOLESALE_STATUS.get(status ?? '') ?? 'Wholesale off';
