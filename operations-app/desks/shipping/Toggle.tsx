import { ToggleButtons } from '../../desk-kit/form/ToggleButtons';
import { lowerCode } from '../../desk-kit/words';

interface Props<Code extends string> {
  /** What is chosen, in the words of screen readers. */
  label: string;
  items: readonly Code[];
  value: readonly Code[];
  onChange: (chosen: Code[]) => void;
}

/** Any number of codes, such as handling flags: `<Toggle items={HANDLING_FLAGS} … />`. */
export const Toggle = <Code extends string>({ label, items, value, onChange }: Props<Code>) => (
  <ToggleButtons
    label={label}
    options={items.map((item) => ({ value: item, label: lowerCode(item) }))}
    value={value}
    onValueChange={onChange}
  />
);
