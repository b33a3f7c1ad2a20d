import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import { useStep } from '../applications/useStep';
import type { HiringStep, SeenHire } from './hiringSteps';
import { currentOffer, pendingRecommendation } from './hiringWords';

const seenOf = (d: RecruitmentApplication): SeenHire => {
  const offer = currentOffer(d);
  return {
    applicationId: d.applicationId,
    version: d.version,
    offerNo: offer?.versionNo,
    termsHash: offer?.termsHash ?? '',
    recommendationId: pendingRecommendation(d)?.recommendationId,
  };
};

/** One step towards the hire at a time, with what is typed for it. */
export function useHiringStep(d: RecruitmentApplication) {
  const form = useForm({ text: '' }, { once: true });
  const step = useStep({
    applicationId: d.applicationId,
    form,
    see: (record, _: HiringStep) => seenOf(record),
    call: ({ send }, seen) => send(seen, form.values.text),
  });
  return { ...step, form, seen: seenOf(d) };
}
