import { agriculturalIds, matchingRecords } from './specialistFocus';

test('the agricultural tree ends where the way up loops or breaks off', () => {
  const ids = agriculturalIds([
    { id: 'trade', parent_id: null },
    { id: 'agricultural-supplies', parent_id: 'trade' },
    { id: 'seeds', parent_id: 'agricultural-supplies' },
    { id: 'maize-seed', parent_id: 'seeds' },
    { id: 'looping', parent_id: 'looped' },
    { id: 'looped', parent_id: 'looping' },
    { id: 'orphan', parent_id: 'gone' },
    { id: 'no-root' },
    { id: 'phones', parent_id: 'trade' },
  ]);
  expect([...ids]).toEqual(['agricultural-supplies', 'seeds', 'maize-seed']);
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
