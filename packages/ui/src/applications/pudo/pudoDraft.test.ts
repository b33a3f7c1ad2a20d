import type { FormValues } from '../../onboarding/form/formValues';
import { addPudoFacility, editPudoFacility, MAX_PUDO_FACILITIES } from './pudoDraft';

const form = (...facilities: FormValues[]): FormValues => ({ legalName: 'Grace', facilities });
const [A, B] = [{ key: 'a' }, { key: 'b' }];
const NEW = { facilityName: 'New' };

test('a pickup point that the service knows is written by its key alone', () => {
  const moved = form(B, A, NEW);
  expect(editPudoFacility(moved, 0, 'address', 'Here', 'a')).toEqual(
    form(B, { ...A, address: 'Here' }, NEW),
  );
  expect(editPudoFacility(moved, 0, 'address', 'Here')).toBe(moved);
  expect(editPudoFacility(moved, 0, 'address', 'Here', 'gone')).toBe(moved);
  expect(editPudoFacility(moved, 3, 'address', 'Here')).toBe(moved);
  expect(editPudoFacility(moved, 2, 'address', 'Here')).toEqual(
    form(B, A, { ...NEW, address: 'Here' }),
  );
});

test('there is an end to adding', () => {
  const full = form(...Array.from({ length: MAX_PUDO_FACILITIES }, () => NEW));
  expect(addPudoFacility(full)).toBe(full);
});
