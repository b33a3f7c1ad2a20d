import { useQueryClient } from '@tanstack/react-query';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentCareersPage } from '../../../api/recruitment/recruitmentRecords';
import type { Form } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errTextWithFields } from '../common/recruitmentWords';
import { recruitmentContent } from '../queries';

/** @param version Of the record that the draft belongs to. */
export function useSaveDraft(version: number, form: Form<RecruitmentCareersPage, object>) {
  const queries = useQueryClient();
  return useWrite({
    form,
    restsOn: asSeen(recruitmentContent(), ({ draft }) => draft),
    send: () =>
      answeredRecord(queries, recruitmentContent(), () =>
        recruitmentApi.saveContent(version, form.values),
      ),
    done: 'Draft saved. The website still shows the published text.',
    failed: errTextWithFields,
  });
}
