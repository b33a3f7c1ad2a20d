import type { WardRoute, WardRoutesData } from '../../../api/wardRoutes/wardRoutes';
import { requestedWards } from './wardList';

const ward = (wardId: string, name: string, cityId: string) => ({ wardId, name, cityId });
const data = {
  cities: [
    { cityId: 'kampala', deliveryGroupId: 'greater' },
    { cityId: 'entebbe', deliveryGroupId: 'greater' },
    { cityId: 'jinja', deliveryGroupId: null },
  ],
  wards: [
    ward('k-central', 'Central', 'kampala'),
    ward('k-kololo', 'Kololo', 'kampala'),
    ward('e-central', 'Central', 'entebbe'),
    ward('e-kitoro', 'Kitoro', 'entebbe'),
    ward('j-kololo', 'Kololo', 'jinja'),
    ward('j-masese', 'Masese', 'jinja'),
  ],
} as unknown as WardRoutesData;

test.each<[string, string[], string[]]>([
  ['each has one ward within reach', ['Kitoro', 'Kololo'], ['e-kitoro', 'k-kololo']],
  ['one could be either of two', ['Kololo', 'Central'], []],
  ['one is out of reach', ['Kololo', 'Masese'], []],
  ['two would be the same ward', ['Kololo', 'Kololo'], []],
])('the wards of a request are found by name, or none: %s', (_, names, found) => {
  const route = {
    cityId: 'kampala',
    wards: [ward('k-kololo', 'Kololo', 'kampala')],
    requestedEdit: { name: 'New', wards: names.map((name) => ({ name })) },
  } as unknown as WardRoute;
  expect(requestedWards(data, route)).toEqual(found);
});
