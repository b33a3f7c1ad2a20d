import { ChoiceButtons, type ChoiceButtonsProps } from '@vemora/ui';
import { dotted } from '../words';

/** A choice in which a dot stands before the chosen label. */
export const DottedChoice = <Value extends string>({
  options,
  ...choice
}: ChoiceButtonsProps<Value>) => (
  <ChoiceButtons
    {...choice}
    options={options.map(({ value, label }) => ({
      value,
      label: dotted(label, value === choice.value),
    }))}
  />
);
