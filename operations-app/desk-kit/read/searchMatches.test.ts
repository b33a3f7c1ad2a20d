import { matchesResolutionSearch, matchingRecords } from './searchMatches';

test('a search looks into every field that is there', () => {
  expect(matchesResolutionSearch(' VK-10 ', undefined, null, 'vk-1001')).toBe(true);
  expect(matchesResolutionSearch(' #VK-1001', 'VK-1001')).toBe(true);
  expect(matchesResolutionSearch('vk-2', 'VK-1001', undefined)).toBe(false);
  expect(matchesResolutionSearch('  ')).toBe(true);
});

test('records match by trimmed text in any case, and by the selected id', () => {
  const records = [
    { id: '1', name: 'Boda boda' },
    { id: '2', name: 'Bicycle' },
  ];
  const find = (search: string, selected?: string) =>
    matchingRecords(
      records,
      search,
      (one) => one.id,
      selected,
      (one) => one.name,
    );
  expect(find(' BODA ')).toEqual([records[0]]);
  expect(find('  ')).toEqual(records);
  expect(find('', '2')).toEqual([records[1]]);
});
