import type { FormValues } from '../form/formValues';
import { withGivenKeys, withOwnChanges } from './withOwnChanges';

const [A, B, C] = [
  { key: 'a', name: 'A' },
  { key: 'b', name: 'B' },
  { key: 'c', name: 'C' },
];
const KAMPALA = { countryId: 'uganda', cityId: 'kampala', wardId: 'ntinda' };
const ENTEBBE = { countryId: 'uganda', cityId: 'entebbe', wardId: 'kitoro' };
const HILL = { latitude: 0.3, longitude: 32.5 };

interface Case {
  before: FormValues;
  own: FormValues;
  newer: FormValues;
  merged: FormValues;
}

test.each<[string, Case]>([
  [
    'each keeps what they changed, and what was emptied stays empty',
    {
      before: { name: 'A', phone: '1', note: 'x' },
      own: { name: 'Mine', phone: '1', note: '' },
      newer: { name: 'A', phone: '2', note: 'x' },
      merged: { name: 'Mine', phone: '2', note: '' },
    },
  ],
  [
    'rows are found by their keys: added, changed and taken away on both sides',
    {
      before: { rows: [A, B, C] },
      own: { rows: [{ ...A, name: 'Mine' }, C, { name: 'New' }] },
      newer: { rows: [{ ...A, place: 'Here' }, B, { key: 'd' }] },
      merged: {
        rows: [{ key: 'a', name: 'Mine', place: 'Here' }, { name: 'New' }, { key: 'd' }],
      },
    },
  ],
  [
    'choices from a list are added and taken away one by one',
    {
      before: { sells: ['RETAIL', 'FARM'] },
      own: { sells: ['FARM', 'BUILD'] },
      newer: { sells: ['RETAIL', 'FARM', 'HEALTH'] },
      merged: { sells: ['FARM', 'BUILD', 'HEALTH'] },
    },
  ],
  [
    'an area stays in its own town',
    {
      before: { ...KAMPALA, wardId: '' },
      own: KAMPALA,
      newer: ENTEBBE,
      merged: KAMPALA,
    },
  ],
  [
    'a country that was filled in by itself leaves the town that was chosen elsewhere',
    { before: {}, own: { countryId: 'uganda' }, newer: KAMPALA, merged: KAMPALA },
  ],
  [
    'half a place that was changed has to be confirmed again',
    {
      before: KAMPALA,
      own: { ...ENTEBBE, locationConfirmed: false },
      newer: { ...KAMPALA, ...HILL, locationConfirmed: true },
      merged: { ...ENTEBBE, ...HILL, locationConfirmed: false },
    },
  ],
])('%s', (_what, { before, own, newer, merged }) => {
  expect(withOwnChanges(before, own, newer)).toEqual(merged);
});

const NEW = { name: 'New' };

test.each([
  ['only the new row takes its key', [A, { name: 'Newer' }], [A, { name: 'Newer', key: 'b' }]],
  ['a list of another length is left alone', [A, NEW, NEW], [A, NEW, NEW]],
  ['another row takes no key of the one before it', [NEW, NEW], [NEW, { ...NEW, key: 'b' }]],
])('after a save %s', (_what, rows, keyed) => {
  expect(withGivenKeys({ rows }, { rows: [A, NEW] }, { rows: [A, B] })).toEqual({ rows: keyed });
});
