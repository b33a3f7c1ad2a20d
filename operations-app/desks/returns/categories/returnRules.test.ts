import { returnRules } from './returnRules';

const category = (id: string, parent_id: string | null, return_eligible: boolean | null) => ({
  category_id: id,
  name: id,
  is_canonical: false,
  parent_id,
  return_eligible,
});

const CATEGORIES = [
  category('clothes', null, true),
  category('shoes', 'clothes', null),
  category('sandals', 'shoes', null),
  category('swimwear', 'clothes', false),
  category('food', null, null),
  category('lost', 'gone', null),
];

test('a category without a rule of its own follows its parent, and nobody further up', () => {
  const allowed = CATEGORIES.filter(returnRules(CATEGORIES)).map(({ name }) => name);
  expect(allowed).toEqual(['clothes', 'shoes']);
});
