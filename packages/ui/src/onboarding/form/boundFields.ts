import { type FormFields, textOf } from './formValues';

// Binds the kit's fields to one key: `<TextInput label="…" {...textField(form, 'legalName')} />`.

export const textField = ({ values, set }: FormFields, key: string) => ({
  value: textOf(values[key]),
  onChangeText: (text: string) => set(key, text),
});

/** The value of the list that means the same as the stored one, which may be a number or its text. */
export const listed = <Value>(
  options: readonly { value: Value }[],
  stored: unknown,
): Value | undefined => options.find(({ value }) => textOf(value) === textOf(stored))?.value;

/** For a `Select`. Whoever does more at a choice gives an `onValueChange` of their own after it. */
export const selectField = <Value extends string | number>(
  { values, set }: FormFields,
  key: string,
  options: readonly { value: Value; label: string }[],
) => ({
  options,
  value: listed(options, values[key]),
  onValueChange: (value: Value) => set(key, value),
});
