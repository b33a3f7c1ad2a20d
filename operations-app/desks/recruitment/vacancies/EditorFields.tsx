import { Button, Grid, InlineAlert, Row, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import type {
  RecruitmentVacancy,
  RecruitmentVacancyOptions,
} from '../../../api/recruitment/recruitmentRecords';
import type { Form } from '../../../desk-kit/form/useForm';
import { optionsOf } from '../../../desk-kit/words';
import { ToggleButton } from '../common/ToggleButton';
import { DATE_HINT } from '../common/ugandaTime';
import { WorkerPicker } from '../common/WorkerPicker';
import { Questions } from './Questions';
import { LIMITS, NEW_QUESTION, type VacancyForm, type VacancyText } from './vacancyForm';

interface Props {
  form: Form<VacancyForm, object>;
  /** What is wrong, by field. */
  errors: Readonly<Record<string, string>>;
  options: RecruitmentVacancyOptions;
  /** Absent for a new one. */
  vacancy?: RecruitmentVacancy;
  mayEdit: boolean;
  /** A save is on its way. */
  resting: boolean;
}

export function EditorFields({ form, errors, options, vacancy, mayEdit, resting }: Props) {
  const editable = mayEdit && !resting;
  const { compensationPublic, featured, hiringManagerOperatorId, hiringManagerName } = form.values;
  const field = (name: VacancyText) => ({
    editable: mayEdit,
    ...form.field(name),
    error: errors[name],
    maxLength: LIMITS[name],
  });
  return (
    <Stack gap={4}>
      <Grid minColumnWidth={280} maxColumns={2}>
        <TextInput label="Job title" {...field('title')} />
        {vacancy && (
          <TextInput
            label="Web address ending"
            helperText={
              vacancy.slugLocked
                ? 'Fixed since the vacancy was first published, so links already shared keep working when the title changes.'
                : 'Lower-case letters, digits and dashes. It is fixed the first time the vacancy is published.'
            }
            autoCapitalize="none"
            {...field('slug')}
            {...(vacancy.slugLocked && { editable: false })}
          />
        )}
        <TextInput label="Department or team" {...field('department')} />
        <TextInput label="Location" {...field('location')} />
        <Stack gap={2}>
          <Select
            label="Employment type"
            options={optionsOf(options.employmentTypes)}
            disabled={!mayEdit}
            {...form.choice('employmentType')}
          />
          {errors.employmentType && <InlineAlert tone="alert">{errors.employmentType}</InlineAlert>}
        </Stack>
        <Select
          label="Work arrangement"
          options={[{ value: '', label: 'Not stated' }, ...optionsOf(options.workArrangements)]}
          disabled={!mayEdit}
          {...form.choice('workArrangement')}
        />
      </Grid>

      <Stack gap={2}>
        <Row wrap gap={2}>
          <ThemedText variant="subheading">
            Hiring manager: {hiringManagerName || 'not set'}
          </ThemedText>
          {mayEdit && hiringManagerOperatorId && (
            <Button
              variant="secondary"
              size="sm"
              disabled={!editable}
              onPress={() => form.set({ hiringManagerOperatorId: null, hiringManagerName: null })}
            >
              Remove hiring manager
            </Button>
          )}
        </Row>
        {mayEdit && (
          <WorkerPicker
            label="Choose the hiring manager (staff only; never shown publicly)"
            editable={editable}
            onPick={({ operatorId, name }) =>
              form.set({ hiringManagerOperatorId: operatorId, hiringManagerName: name })
            }
          />
        )}
      </Stack>

      <TextInput
        label="Short summary (shown in the list of positions)"
        multiline
        {...field('summary')}
      />
      <TextInput
        label="Job overview"
        helperText="Plain text. Leave a blank line between paragraphs. Formatting and links are removed."
        multiline
        {...field('description')}
      />
      <TextInput label="Responsibilities (one per line)" multiline {...field('responsibilities')} />
      <TextInput
        label="Required qualifications (one per line)"
        multiline
        {...field('requiredQualifications')}
      />
      <TextInput
        label="Preferred qualifications (one per line, optional)"
        multiline
        {...field('preferredQualifications')}
      />
      <TextInput label="Experience requirements (optional)" multiline {...field('experience')} />
      <TextInput
        label="Application process and what to expect (optional)"
        multiline
        {...field('applicationProcess')}
      />

      <Stack gap={3}>
        <Stack gap={1}>
          <ThemedText variant="subheading">Compensation</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            Shown on the public page only when you choose to show it, and only when an approved
            amount is entered.
          </ThemedText>
        </Stack>
        <Grid minColumnWidth={150}>
          <TextInput label="Lowest amount" keyboardType="numeric" {...field('compensationMin')} />
          <TextInput label="Highest amount" keyboardType="numeric" {...field('compensationMax')} />
          <TextInput label="Currency" {...field('compensationCurrency')} />
          <Select
            label="Per"
            options={optionsOf(options.compensationPeriods)}
            disabled={!mayEdit}
            {...form.choice('compensationPeriod')}
          />
        </Grid>
        <Row wrap>
          <ToggleButton
            on={compensationPublic}
            words={{
              on: 'Compensation is shown publicly',
              off: 'Compensation is not shown publicly',
            }}
            disabled={!editable}
            onToggle={() => form.set({ compensationPublic: !compensationPublic })}
          />
        </Row>
        {errors.compensationPublic && (
          <InlineAlert tone="alert">{errors.compensationPublic}</InlineAlert>
        )}
      </Stack>

      <Stack gap={3}>
        <ThemedText variant="subheading">Dates</ThemedText>
        <Grid minColumnWidth={280} maxColumns={2}>
          <TextInput
            label="Applications open (optional)"
            helperText={DATE_HINT}
            {...field('opensAt')}
          />
          <TextInput
            label="Applications close (optional)"
            helperText="After this time the public page says the position is closed and no application is accepted."
            {...field('closesAt')}
          />
        </Grid>
        <Row wrap>
          <ToggleButton
            on={featured}
            words={{ on: 'Featured: listed first', off: 'Not featured' }}
            disabled={!editable}
            onToggle={() => form.set({ featured: !featured })}
          />
        </Row>
      </Stack>

      {mayEdit && (
        <Questions
          value={form.rows('screeningQuestions')}
          onAdd={() => form.add('screeningQuestions', NEW_QUESTION)}
          error={errors.screeningQuestions}
          editable={editable}
        />
      )}
    </Stack>
  );
}
