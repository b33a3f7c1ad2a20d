import { ApiError } from '../../../core/client';
import { campaignLink } from './campaignLink';
import { actionLabel, errText, errTextWithFields, fieldErrors } from './recruitmentWords';
import { fromKampala, toKampala, when } from './ugandaTime';

test.each([
  ['2026-11-14 17:00', '2026-11-14T14:00:00.000Z'],
  ['2026-11-14T7:05', '2026-11-14T04:05:00.000Z'],
  [' 2026-11-14 ', '2026-11-14T20:59:00.000Z'],
  ['  ', null],
  ['2026-11-14 17:00:00', undefined],
  ['14/11/2026', undefined],
  ['2026-02-30', undefined],
  ['2026-11-14 24:00', undefined],
  ['2026-11-14 17:60', undefined],
])('"%s" in Uganda is %s', (typed, time) => {
  expect(fromKampala(typed)).toBe(time);
});

test('times are shown as they stand on a clock in Uganda', () => {
  expect(toKampala('2026-11-14T21:30:00Z')).toBe('2026-11-15 00:30');
  expect([toKampala(null), toKampala('soon'), when(null)]).toEqual(['', '', '—']);
  expect(when('2026-11-14T14:00:00Z')).toBe('2026-11-14 17:00 (Uganda time)');
});

test('a campaign link has its labels as typed, and is missing while one of them is unfit', () => {
  const labels = { source: 'x.y', medium: 'social', campaign: 'a_b-c' };
  const url = 'https://vemora.test/careers';
  expect(campaignLink(url, labels, 'data analyst')).toBe(
    `${url}?utm_source=x.y&utm_medium=social&utm_campaign=a_b-c&utm_content=data%20analyst`,
  );
  for (const source of ['', 'two words', 'é', 'x'.repeat(61)]) {
    expect(campaignLink(url, { ...labels, source })).toBeUndefined();
  }
});

test('codes and failures in words', () => {
  expect(actionLabel('APPLICATION_VACANCY_MOVED')).toBe('Vacancy moved');
  const refused = new ApiError(400, 'Check it.', { fields: { title: 'Too long.' } });
  expect(errTextWithFields(refused)).toBe('Check it. Too long.');
  expect(fieldErrors(new Error('Offline'))).toEqual({});
  expect(errText({})).toBe('That did not work. Please try again.');
});
