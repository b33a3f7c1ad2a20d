import { Row, Stack, ThemedText } from '@vemora/ui';
import type {
  RecruitmentVacancyDetail,
  RecruitmentVacancyOptions,
} from '../../../api/recruitment/recruitmentRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { BackToVacancies } from './BackToVacancies';
import { Editor } from './Editor';
import { EMPTY_FORM, type VacancyForm } from './vacancyForm';

interface Props {
  options: RecruitmentVacancyOptions;
  onClose: () => void;
  onSaved: (answer: RecruitmentVacancyDetail) => void;
}

export function NewVacancy({ options, onClose, onSaved }: Props) {
  // A long text: a look at another tab or vacancy must not cost it.
  const form = useForm<VacancyForm>(EMPTY_FORM, { once: true, of: 'new', draft: 'vacancy' });
  const giveUp = () => {
    form.reset();
    onClose();
  };
  return (
    <Stack gap={4}>
      <Row wrap gap={3}>
        <BackToVacancies onPress={onClose} />
        <ThemedText variant="subheading">New vacancy (draft)</ThemedText>
      </Row>
      <Editor form={form} options={options} onSaved={onSaved} onCancel={giveUp} />
    </Stack>
  );
}
