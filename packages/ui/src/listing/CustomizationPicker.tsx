import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { formatUgx } from '../format/format';
import { Row, Stack } from '../layout/Arrange';
import {
  type CustomizationOption,
  type CustomizationValue,
  choiceHint,
  choicesOf,
  isFull,
  isText,
  pressed,
  priceOf,
} from './customization';

export interface CustomizationPickerProps {
  options: readonly CustomizationOption[];
  value: CustomizationValue;
  onChange: (value: CustomizationValue) => void;
  testID?: string;
  /** Larger buttons, which wait once enough is chosen. */
  largeChoices?: boolean;
}

/** Lets a customer decide about what they order. */
export function CustomizationPicker({
  options,
  value,
  onChange,
  testID,
  largeChoices = false,
}: CustomizationPickerProps) {
  if (options.length === 0) return null;
  const answer = ({ key }: CustomizationOption, given: string | string[]) =>
    onChange({ ...value, [key]: given });
  return (
    <Stack gap={3} testID={testID}>
      {options.map((option) =>
        isText(option) ? (
          <TextInput
            key={option.key}
            label={option.required ? `${option.label} (required)` : option.label}
            value={choicesOf(value[option.key])[0] ?? ''}
            onChangeText={(text) => answer(option, text)}
            maxLength={option.max_length ?? undefined}
            testID={`option-${option.key}`}
          />
        ) : (
          <Choices
            key={option.key}
            option={option}
            answer={value[option.key]}
            onAnswer={(given) => answer(option, given)}
            large={largeChoices}
          />
        ),
      )}
    </Stack>
  );
}

interface ChoicesProps {
  option: CustomizationOption;
  answer: CustomizationValue[string] | undefined;
  onAnswer: (answer: string | string[]) => void;
  large: boolean;
}

function Choices({ option, answer, onAnswer, large }: ChoicesProps) {
  const chosen = choicesOf(answer);
  const waits = large && isFull(option, answer);
  return (
    <Stack gap={2} testID={`option-${option.key}`}>
      <ThemedText variant="label" tone="muted">
        {`${option.label} (${choiceHint(option)})`}
      </ThemedText>
      <Row wrap gap={2}>
        {option.values?.map((choice) => {
          const price = priceOf(option, choice);
          const isChosen = chosen.includes(choice);
          return (
            <Button
              key={choice}
              size={large ? 'lg' : 'sm'}
              chosen={isChosen}
              disabled={waits && !isChosen}
              onPress={() => onAnswer(pressed(option, answer, choice))}
              testID={`option-${option.key}-${choice}`}
            >
              {price ? `${choice} (+${formatUgx(price)})` : choice}
            </Button>
          );
        })}
      </Row>
    </Stack>
  );
}
