import { Button, Row, type SelectOption } from '@vemora/ui';
import { View } from 'react-native';

interface Props<Value extends string> {
  /** What is chosen, in the words of screen readers. */
  label: string;
  options: readonly SelectOption<Value>[];
  /** In the order in which they were pressed. */
  value: readonly Value[];
  onValueChange: (value: Value[]) => void;
}

/** Any number of several, all of them in sight: `<ToggleButtons {...form.choice('flags')} />`. */
export const ToggleButtons = <Value extends string>({
  label,
  options,
  value: chosen,
  onValueChange,
}: Props<Value>) => (
  <View role="group" aria-label={label}>
    <Row wrap gap={2}>
      {options.map(({ value, label: words }) => (
        <Button
          key={value}
          size="sm"
          chosen={chosen.includes(value)}
          onPress={() =>
            onValueChange(
              chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value],
            )
          }
        >
          {words}
        </Button>
      ))}
    </Row>
  </View>
);
