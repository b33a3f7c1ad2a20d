import type { CopilotScope } from '../../../api/chats/assistant';
import { scopeSummary } from './scopeSummary';

const scope: CopilotScope = {
  name: 'Amina Nakato',
  title: 'WARD_MANAGER',
  level: 'PLATFORM',
  cities: [],
  countries: [],
  wards: [],
  modules: [{ label: 'Orders' }, { label: 'Dispatch' }],
  read_only: false,
};

test('names the worker, the area and the modules', () => {
  expect(scopeSummary(scope)).toBe(
    'Amina Nakato · Ward manager\nScope: All cities\nAccess: Orders · Dispatch',
  );
});

test.each<[Partial<CopilotScope>, string]>([
  [{ cities: ['Gulu', 'Lira'], countries: ['Uganda'] }, 'Scope: Gulu, Lira'],
  [{ countries: ['Uganda'], wards: ['Laroo', 'Pece'] }, 'Scope: Uganda · wards: Laroo, Pece'],
  [{}, 'Scope: '],
])('narrower areas: %j', (area, line) => {
  const lines = scopeSummary({ ...scope, level: 'CITY', ...area }).split('\n');
  expect(lines[1]).toBe(line);
});

test('a worker without title and modules is told so, and what "read-only" means', () => {
  expect(scopeSummary({ ...scope, title: null, modules: [], read_only: true }).split('\n')).toEqual(
    [
      'Amina Nakato',
      'Scope: All cities',
      'Access: No Operations areas yet',
      'Read-only: Vemora AI explains and recommends; actions are confirmed on each desk.',
    ],
  );
});
