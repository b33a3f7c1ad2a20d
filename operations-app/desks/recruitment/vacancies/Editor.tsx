import { useQueryClient } from '@tanstack/react-query';
import { Button, Card, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  RecruitmentVacancyDetail,
  RecruitmentVacancyOptions,
} from '../../../api/recruitment/recruitmentRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errTextWithFields, fieldErrors, OVERTAKEN } from '../common/recruitmentWords';
import { useOvertaken } from '../common/useOvertaken';
import { recruitmentVacancy } from '../queries';
import { BackToVacancies } from './BackToVacancies';
import { EditorFields } from './EditorFields';
import { EMPTY_FORM, problemsOf, toForm, type VacancyForm, writeOf } from './vacancyForm';

interface Props {
  /** Absent for a new draft. */
  detail?: RecruitmentVacancyDetail;
  options: RecruitmentVacancyOptions;
  /** A save begins. */
  onSend?: () => void;
  onSaved?: (answer: RecruitmentVacancyDetail) => void;
  /** Leaves a new draft. */
  onClose?: () => void;
}

/** Writes a vacancy. */
export function Editor({ detail, options, onSend, onSaved, onClose }: Props) {
  const vacancy = detail?.vacancy;
  const { vacancyId, status = 'DRAFT', version } = vacancy ?? {};
  const queries = useQueryClient();
  const form = useForm<VacancyForm>(vacancy ? toForm(vacancy) : EMPTY_FORM, {
    of: vacancyId,
    once: vacancy ? [] : true,
  });
  const [errors, setErrors] = useState<Record<string, string>>({});
  const isPublished = status === 'OPEN' || status === 'PAUSED';
  const mayEdit = vacancy?.actions.edit ?? true;

  // The lists are narrowed, so that nobody finds a draft there for sure.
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
  const overtaken = useOvertaken(version ?? 0, Object.keys(form.touched).length > 0);

  const send = async () => {
    onSend?.();
    const saved = await save.run();
    if (!saved) return;
    onSaved?.(saved.answer);
  };

  return (
    <Stack gap={4}>
      {!vacancy && (
        <Row wrap gap={3}>
          {onClose && <BackToVacancies onPress={onClose} />}
          <ThemedText variant="subheading">New vacancy (draft)</ThemedText>
        </Row>
      )}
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
        <EditorFields
          form={form}
          errors={errors}
          options={options}
          vacancy={vacancy}
          mayEdit={mayEdit}
          resting={save.busy}
        />
      </Card>
      {overtaken && !save.busy && <InlineAlert tone="warning">{OVERTAKEN}</InlineAlert>}
      <Outcome of={save} tone="success" />
      {mayEdit && (
        <Button loading={save.busy} onPress={send} style={{ alignSelf: 'flex-start' }}>
          {!vacancy
            ? 'Create draft'
            : isPublished
              ? 'Save and update the public page'
              : 'Save draft'}
        </Button>
      )}
    </Stack>
  );
}
