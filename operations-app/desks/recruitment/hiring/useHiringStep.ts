import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { useForm } from '../../../desk-kit/form/useForm';
import type { Act } from '../applications/useAct';
import { useConfirmedAct } from '../applications/useConfirmedAct';
import type { HiringStep, SeenHire, StepTexts } from './hiringSteps';
import { currentOffer, pendingRecommendation } from './hiringWords';

const NOTHING: StepTexts = { summary: '', reason: '', comment: '' };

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
export function useHiringStep(d: RecruitmentApplication, act: Act) {
  const form = useForm(NOTHING, { once: true, isGivenBack: false });
  const step = useConfirmedAct({
    d,
    act,
    see: (record, _: HiringStep) => seenOf(record),
    // The offer goes on with its saved terms.
    of: d.applicationId,
    call: ({ send, asks }, seen) => send(seen, asks ? form.values[asks.name] : ''),
    form,
  });
  return {
    ...step,
    form,
    seen: seenOf(d),
    close: () => {
      // Several decisions ask for these: what was typed for one must not go out with another.
      form.set({ reason: '', comment: '' });
      step.close();
    },
  };
}
