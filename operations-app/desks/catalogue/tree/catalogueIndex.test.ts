import type { CatalogueNode } from '../../../api/catalogue/catalogue';
import { catalogueIndex, countsLine, type Filters, listedNodes } from './catalogueIndex';

const node = (
  id: string,
  parent: string | null,
  level: 1 | 2 | 3,
  more: Partial<CatalogueNode> = {},
): CatalogueNode => ({
  id,
  parent_id: parent,
  level,
  name: id,
  aliases: [],
  status: 'ACTIVE',
  channels: ['B2C'],
  image_url: '',
  image_fallback_url: '',
  merchant_listings: 0,
  c2c_listings: 0,
  version: 1,
  ...more,
});

const ORAL = 'beauty-personal-care--oral-care';
const index = catalogueIndex([
  node('beauty', null, 1),
  node(ORAL, 'beauty', 2, { name: 'Oral care' }),
  node('paste', ORAL, 3, { aliases: ['Colgate', 'Dentifrice'], channels: ['B2C', 'C2C'] }),
  node('old-paste', ORAL, 3, { status: 'ARCHIVED' }),
  node('agricultural-supplies', null, 1, { channels: ['B2B'] }),
  node('lost', 'nowhere', 2),
  node('circle', 'circle', 2),
]);

const all: Filters = { view: 'ALL', channel: '', archived: false };

test.each<[string, Partial<Filters>, string, string[], string[]]>([
  ['the top of the tree', {}, '', [], ['0 beauty', '0 agricultural-supplies']],
  ['expanded ones', {}, '', ['beauty'], ['0 beauty', `1 ${ORAL}`, '0 agricultural-supplies']],
  ['a channel', { channel: 'B2B' }, '', ['beauty'], ['0 agricultural-supplies']],
  [
    'a health category whose parent is none, with archived ones',
    { view: 'HEALTH', archived: true },
    '',
    [ORAL],
    [`0 ${ORAL}`, '1 paste', '1 old-paste'],
  ],
  [
    'those below a parent that the channel hides',
    { view: 'HEALTH', channel: 'C2C' },
    '',
    [],
    ['0 paste'],
  ],
  ['another name, in any case', {}, ' COLGATE ', [], ['2 paste']],
  [
    'found ones below their parent only once',
    {},
    'a',
    [ORAL],
    ['0 beauty', `1 ${ORAL}`, '2 paste', '0 agricultural-supplies'],
  ],
  ['nothing across two names', {}, 'colgate dent', [], []],
  ['no view for broken or circular ways up', { view: 'FARM' }, '', [], ['0 agricultural-supplies']],
])('lists %s', (_, filters, search, expanded, rows) => {
  const listed = listedNodes(index, { ...all, ...filters }, search, new Set(expanded));
  expect(listed.map(({ depth, node: { id } }) => `${depth} ${id}`)).toEqual(rows);
});

test('archived categories do not count', () => {
  expect(countsLine(index)).toBe('2 categories · 3 subcategories · 1 sub-subcategories');
});
