import { agriculturalIds } from './specialistGoods';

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
