import { type FormValues, rowsOf } from '../../onboarding/form/formValues';

// The pickup points among the values of a company's form.

export const MAX_PUDO_FACILITIES = 500;

/** The steps in which the form is filled in. */
export const PUDO_STAGE_TITLES = [
  'About you',
  'Pickup points',
  'How you get paid',
  'Check and send',
] as const;

export const pudoFacilities = (values: FormValues): FormValues[] => rowsOf(values.facilities);

/**
 * Sets one field of one pickup point. One that the service knows is found by its key alone: the list may have
 * shifted since it was drawn.
 */
export function editPudoFacility(
  values: FormValues,
  position: number,
  field: string,
  value: unknown,
  key?: string,
): FormValues {
  const facilities = pudoFacilities(values);
  const at = key === undefined ? position : facilities.findIndex((row) => row.key === key);
  const edited = facilities[at];
  if (!edited || (key === undefined && edited.key)) return values;
  return {
    ...values,
    facilities: facilities.map((row) => (row === edited ? { ...row, [field]: value } : row)),
  };
}

export function addPudoFacility(values: FormValues): FormValues {
  const facilities = pudoFacilities(values);
  if (facilities.length >= MAX_PUDO_FACILITIES) return values;
  const added = { facilityType: 'PUDO', contactMode: 'SAME' };
  return { ...values, facilities: [...facilities, added] };
}

export const removePudoFacility = (values: FormValues, position: number): FormValues => ({
  ...values,
  facilities: pudoFacilities(values).filter((_row, index) => index !== position),
});
