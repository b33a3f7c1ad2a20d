import { useQueryClient } from '@tanstack/react-query';
import { Button, Card, InlineAlert, Row, SendOnEnter, Stack } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  RecruitmentVacancy,
  RecruitmentVacancyDetail,
  RecruitmentVacancyOptions,
} from '../../../api/recruitment/recruitmentRecords';
import type { Form } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errTextWithFields, fieldErrors } from '../common/recruitmentWords';
import { recruitmentVacancy } from '../queries';
import { EditorFields } from './EditorFields';
import { problemsOf, toForm, type VacancyForm, writeOf } from './vacancyForm';

interface Props {
  form: Form<VacancyForm, object>;
  /** Absent for a new draft. */
  vacancy?: RecruitmentVacancy;
  options: RecruitmentVacancyOptions;
  onSaved?: (answer: RecruitmentVacancyDetail) => void;
  /** Gives up a new draft. */
  onCancel?: () => void;
}

/** Writes a vacancy. */
export function Editor({ form, vacancy, options, onSaved, onCancel }: Props) {
  const { vacancyId, status = 'DRAFT', version } = vacancy ?? {};
  const queries = useQueryClient();
  const [errors, setErrors] = useState<Record<string, string>>({});
  const isPublished = status === 'OPEN' || status === 'PAUSED';
  const mayEdit = vacancy?.actions.edit ?? true;

  const save = useWrite({
    form,
    restsOn: vacancyId
      ? asSeen(recruitmentVacancy(vacancyId), (now) => toForm(now.vacancy))
      : undefined,
    send: async () => {
      const problems = problemsOf(form.values);
      setErrors(problems);
      if (Object.keys(problems).length > 0) {
        throw new Error('Check the fields marked below.');
      }
      const body = writeOf(form.values, version);
      try {
        if (!vacancyId) {
          return await recruitmentApi.createVacancy(body);
        }
        return await answeredRecord(queries, recruitmentVacancy(vacancyId), () =>
          recruitmentApi.updateVacancy(vacancyId, body),
        );
      } catch (error) {
        setErrors(fieldErrors(error));
        throw error;
      }
    },
    done: isPublished ? 'Saved. The public page now shows these changes.' : 'Draft saved.',
    // The line stands at the button, and the marked fields may be far above it.
    failed: errTextWithFields,
    refresh: ['recruitment-vacancies', 'recruitment-dashboard'],
  });

  const send = async () => {
    const saved = await save.run();
    if (saved) onSaved?.(saved.answer);
  };

  return (
    <Stack gap={4}>
      {!mayEdit && (
        <InlineAlert>
          {status === 'CLOSED' || status === 'ARCHIVED'
            ? 'A closed or archived vacancy cannot be edited. Duplicate it as a new draft instead.'
            : 'You can read this vacancy. Changing it needs another recruitment permission.'}
        </InlineAlert>
      )}
      {mayEdit && isPublished && (
        <InlineAlert tone="warning" title="This vacancy is published.">
          Saving changes what the public page shows straight away. Applications already received
          keep the description and questions they were made against.
        </InlineAlert>
      )}
      <Card>
        <SendOnEnter>
          <EditorFields
            form={form}
            errors={errors}
            options={options}
            vacancy={vacancy}
            mayEdit={mayEdit}
            resting={save.busy}
          />
        </SendOnEnter>
      </Card>
      {mayEdit && (
        <Row wrap gap={2}>
          <Button loading={save.busy} onPress={send}>
            {!vacancy
              ? 'Create draft'
              : isPublished
                ? 'Save and update the public page'
                : 'Save draft'}
          </Button>
          {onCancel && (
            <Button variant="secondary" disabled={save.busy} onPress={onCancel}>
              Cancel
            </Button>
          )}
          <Outcome of={save} untilTyped tone="success" />
        </Row>
      )}
    </Stack>
  );
}
