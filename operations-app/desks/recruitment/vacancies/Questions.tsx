import { Button, Card, InlineAlert, Row, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { ScreeningAnswer } from '../../../api/recruitment/recruitmentRecords';
import type { Row as FormRow } from '../../../desk-kit/form/fields';
import { MOST_QUESTIONS, type QuestionForm } from './vacancyForm';

const ANSWERS: readonly { value: ScreeningAnswer; label: string }[] = [
  { value: 'TEXT', label: 'Short answer' },
  { value: 'LONG_TEXT', label: 'Long answer' },
  { value: 'YES_NO', label: 'Yes or No' },
  { value: 'CHOICE', label: 'Choose one' },
];

interface Props {
  value: readonly FormRow<QuestionForm, object>[];
  onAdd: () => void;
  error?: string;
  editable: boolean;
}

/** What the application form of a vacancy asks besides. */
export function Questions({ value, onAdd, error, editable }: Props) {
  return (
    <Stack gap={3}>
      <Stack gap={1}>
        <ThemedText variant="subheading">Screening questions</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          Asked on the application form for this vacancy. Each application keeps the questions as
          they were when the candidate answered.
        </ThemedText>
      </Stack>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {value.map((question, place) => (
        <Question key={question.key} of={question} number={place + 1} editable={editable} />
      ))}
      {value.length < MOST_QUESTIONS && (
        <Button
          variant="secondary"
          size="sm"
          icon="plus"
          disabled={!editable}
          onPress={onAdd}
          style={{ alignSelf: 'flex-start' }}
        >
          Add a question
        </Button>
      )}
    </Stack>
  );
}

interface QuestionProps {
  of: FormRow<QuestionForm, object>;
  number: number;
  editable: boolean;
}

function Question({ of, number, editable }: QuestionProps) {
  const { type, required } = of.values;
  return (
    <Card elevation="flat" padding="sm">
      <Stack gap={3}>
        <TextInput label={`Question ${number}`} maxLength={300} {...of.field('question')} />
        <Select label="Answer type" options={ANSWERS} {...of.choice('type')} />
        {type === 'CHOICE' && (
          <TextInput
            label="Choices (one per line, at least two)"
            multiline
            {...of.field('choices')}
          />
        )}
        <Row wrap gap={2}>
          <Button
            variant="secondary"
            size="sm"
            accessibilityLabel={`Question ${number} is ${required ? 'required' : 'optional'}. Change`}
            disabled={!editable}
            onPress={() => of.set({ required: !required })}
          >
            {required ? 'Required' : 'Optional'}
          </Button>
          <Button
            variant="danger"
            size="sm"
            icon="trash"
            accessibilityLabel={`Remove question ${number}`}
            disabled={!editable}
            onPress={of.remove}
          >
            Remove
          </Button>
        </Row>
      </Stack>
    </Card>
  );
}
