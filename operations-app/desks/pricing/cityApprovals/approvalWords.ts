import type { CityChangeRequest } from '../../../api/pricing/cityChanges';
import type { CityDelegation } from '../../../api/pricing/cityDelegations';
import { isRecord, labelOf } from '../../../desk-kit/record/formatValue';
import { isMissing, joined, lowerCode } from '../../../desk-kit/words';

export const requestWords = ({ module, action, city_id, prepared_by }: CityChangeRequest): string =>
  joined(lowerCode(module), lowerCode(action), city_id, `by ${prepared_by}`);

export const delegationWords = (delegation: CityDelegation): string =>
  joined(
    `${delegation.officer_id}: ${delegation.modules.join(', ')}`,
    delegation.task,
    delegation.due_at && `due ${delegation.due_at.slice(0, 10)}`,
    lowerCode(delegation.status),
  );

const MOST_PROPOSED = 400;
const MOST_PREVIOUS = 300;

/** What a request changes, in as little room as it takes to recognise it. */
export function changeInShort({ payload, previous }: CityChangeRequest) {
  const proposed = JSON.stringify(payload ?? null);
  const now = JSON.stringify(previous ?? null);
  return {
    proposed: proposed.slice(0, MOST_PROPOSED),
    now: now.slice(0, MOST_PREVIOUS),
    isCut: proposed.length > MOST_PROPOSED || now.length > MOST_PREVIOUS,
  };
}

function inWords(value: unknown): string {
  if (isMissing(value)) return '-';
  if (typeof value === 'boolean') return value ? 'yes' : 'no';
  if (Array.isArray(value)) return value.map(inWords).join(', ') || 'none';
  if (!isRecord(value)) return String(value);
  return joined(...Object.entries(value).map(([key, part]) => `${labelOf(key)} ${inWords(part)}`));
}

/** All of a setting, whatever its length: a line for each field, and for each record in a list. */
export function settingLines(setting: unknown): string[] {
  if (Array.isArray(setting)) return setting.map(inWords);
  if (!isRecord(setting)) return [inWords(setting)];
  return Object.entries(setting).flatMap(([key, value]) =>
    Array.isArray(value) && value.some(isRecord)
      ? [`${labelOf(key)}:`, ...value.map((one) => `– ${inWords(one)}`)]
      : [`${labelOf(key)}: ${inWords(value)}`],
  );
}
