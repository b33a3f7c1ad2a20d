/*
 * These tests pin down how a form's values are merged when they changed in two places, how an
 * unanswered save is recognised as stored, and how new rows get the keys that the service gave
 * them. Each test passes small plain objects through one function and compares the result, so
 * nothing is shared but the constant rows.
 */
import { withGivenKeys } from './withGivenKeys';
import { hasArrived, withOwnChanges } from './withOwnChanges';

const A = { key: 'a', name: 'A' };
const B = { key: 'b', name: 'B' };

// The own side changed `name`, lost `note` and gained `merchants`, so those three win. `phone` and
// `rows` equal `before` and come from the newer side. `toEqual` treats an undefined property like
// a missing one.
test('of two devices each keeps what was changed there, and what was emptied stays empty', () => {
  const before = { name: 'A', phone: '1', note: 'x', rows: [A] };
  const own = { name: 'Mine', phone: '1', rows: [A], merchants: [A] };
  const newer = { name: 'Theirs', phone: '2', note: 'x', rows: [A, B] };
  const merged = { name: 'Mine', phone: '2', note: undefined, rows: [A, B], merchants: [A] };
  expect(withOwnChanges(before, own, newer)).toEqual(merged);
});

// Only `contactMode` differs from `before` on the own side. Both spellings of the number must
// compare as equal, or the stored side would count as having typed a contact and `contactMode`
// would fall back to DIFFERENT.
test('a number that the service wrote in its own way takes back no choice that was made meanwhile', () => {
  const before = { contactMode: 'DIFFERENT', companyWhatsapp: '0772 000 111' };
  const stored = { ...before, companyWhatsapp: '+256772000111' };
  expect(withOwnChanges(before, { ...before, contactMode: 'SAME' }, stored)).toEqual({
    contactMode: 'SAME',
    companyWhatsapp: '+256772000111',
  });
});

// Every row starts from name A and note x. In the third the emptied note is still x in the store,
// so the save isn't there; in the first, a `phone` that was never sent doesn't matter.
test.each([
  ['as it was sent', { name: 'Hill', note: '' }, { name: 'Hill', phone: '2' }, true],
  ['as the service tidied it up', { name: ' Hill ', note: 'x' }, { name: 'hill', note: 'x' }, true],
  ['not emptied', { name: 'A', note: '' }, { name: 'A', note: 'x' }, false],
  ['changed by somebody else', { name: 'Hill', note: 'x' }, { name: 'Jinja', note: 'x' }, false],
])('a save that is found %s has arrived: %#', (_how, sent, stored, arrived) => {
  expect(hasArrived({ name: 'A', note: 'x' }, sent, stored)).toBe(arrived);
});

const NEW = { name: 'New' };

test.each([
  ['only the new row takes its key', [A, { name: 'Newer' }], [A, { name: 'Newer', key: 'b' }]],
  ['a list of another length is left alone', [A, NEW, NEW], [A, NEW, NEW]],
  ['another row takes no key of the one before it', [NEW, NEW], [NEW, { ...NEW, key: 'b' }]],
])('after a save %s', (_what, rows, keyed) => {
  // The rows were sent as A and a keyless one, and came back with keys a and b. Only place 1 can
  // take a key, namely b, and the name typed there since stays.
  expect(withGivenKeys({ rows }, { rows: [A, NEW] }, { rows: [A, B] })).toEqual({ rows: keyed });
});
