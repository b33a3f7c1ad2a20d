export const NO_ACCOUNT_TAG = 'anon';

/** An exact, reversible form of an account's scope that may stand in a storage key. */
export const exactOfflineAccountKey = (scope: string): string =>
  `v2-${Array.from({ length: scope.length }, (_, index) =>
    scope.charCodeAt(index).toString(16).padStart(4, '0'),
  ).join('')}`;

/** The text of which this is the exact form; nothing for any other. */
export const textOfExactKey = (key: string): string | undefined =>
  /^v2-(?:[0-9a-f]{4})+$/.test(key)
    ? key.slice(3).replace(/.{4}/g, (unit) => String.fromCharCode(Number.parseInt(unit, 16)))
    : undefined;

export function shortHash(scope: string): string {
  let hash = 5381;
  for (let index = 0; index < scope.length; index++) {
    hash = (Math.imul(hash, 33) + scope.charCodeAt(index)) >>> 0;
  }
  return hash.toString(36);
}

/** What marks the storage keys of one account. */
export function accountTag(scope: string | null | undefined, exact: boolean): string {
  if (!scope) return NO_ACCOUNT_TAG;
  return exact ? exactOfflineAccountKey(scope) : shortHash(scope);
}
