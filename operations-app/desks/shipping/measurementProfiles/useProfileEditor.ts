import { useState } from 'react';
import type {
  CategoryMeasurement,
  NewCategoryMeasurement,
} from '../../../api/shipping/categoryMeasurements';
import { amount, decimal } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { keyFault } from './profileRules';

const NEW_PROFILE_KEY = 'size:new';

const KINDS = {
  min: decimal,
  max: decimal,
  weightKg: amount,
  lengthCm: amount,
  widthCm: amount,
  heightCm: amount,
};

const textOf = (value: number | null | undefined) => String(value ?? '');

const draftOf = (value: CategoryMeasurement | undefined) => ({
  profileKey: value ? (value.profile_key ?? '') : NEW_PROFILE_KEY,
  label: value?.label ?? '',
  attribute: value?.selector?.attribute.join(', ') ?? '',
  min: textOf(value?.selector?.min),
  max: textOf(value?.selector?.max),
  equals: value?.selector?.equals?.join(', ') ?? '',
  weightKg: textOf(value?.weight_kg),
  lengthCm: textOf(value?.length_cm),
  widthCm: textOf(value?.width_cm),
  heightCm: textOf(value?.height_cm),
});

interface Opened {
  /** Sets one opening apart from the next, also of the same value. */
  turn: number;
  /** Missing for a new profile. */
  value?: CategoryMeasurement;
}

/** @param open The values of the category; missing until they were read. */
export function useProfileEditor(open: readonly CategoryMeasurement[] | undefined) {
  const [{ opened }, setOpened] = useState<{ opened?: Opened; turns: number }>({ turns: 0 });
  const edited = opened?.value && { key: opened.value.profile_key };
  // Somebody else may have saved it meanwhile; what was typed here stays.
  const value = edited && (open?.find((one) => one.profile_key === edited.key) ?? opened.value);
  const form = useForm(draftOf(value), { of: opened && String(opened.turn), kinds: KINDS });
  const { values, touched } = form;

  const isProfile = opened !== undefined && (!edited || Boolean(edited.key));
  const fault = isProfile
    ? keyFault(values.profileKey, edited?.key ?? null, open ?? [])
    : undefined;

  return {
    form,
    opened,
    isProfile,
    /** What is wrong with the profile's key. */
    fault,
    /** All of it can be saved, and takes no other value's place. */
    ready: opened !== undefined && open !== undefined && !fault && form.readable,
    open: (next?: CategoryMeasurement) =>
      setOpened((now) => ({
        turns: now.turns + 1,
        opened: { turn: now.turns + 1, value: next },
      })),
    /** Leaves another value alone that was opened since. */
    close: (which: Opened | undefined) =>
      setOpened((now) => (now.opened === which ? { turns: now.turns } : now)),
    /** What is saved of it. Sizes that nobody touched stay the numbers that they are. */
    toSend: (): Pick<
      NewCategoryMeasurement,
      'profileKey' | 'label' | 'selector' | 'weightKg' | 'lengthCm' | 'widthCm' | 'heightCm'
    > => {
      const { profileKey, label, attribute, min, max, equals } = values;
      return {
        profileKey,
        label: label || undefined,
        selector: isProfile ? { attribute, min, max, equals } : undefined,
        weightKg: touched.weightKg ?? value?.weight_kg ?? '',
        lengthCm: touched.lengthCm ?? value?.length_cm ?? '',
        widthCm: touched.widthCm ?? value?.width_cm ?? '',
        heightCm: touched.heightCm ?? value?.height_cm ?? '',
      };
    },
  };
}

export type ProfileEditor = ReturnType<typeof useProfileEditor>;
