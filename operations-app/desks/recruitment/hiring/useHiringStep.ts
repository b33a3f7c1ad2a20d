import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { NothingSent } from '../../../core/NothingSent';
import { useForm } from '../../../desk-kit/form/useForm';
import type { Act } from '../applications/useAct';
import { useStep } from '../applications/useStep';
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
  const form = useForm(NOTHING, { of: d.applicationId, once: true });
  const step = useStep({
    applicationId: d.applicationId,
    act,
    form,
    see: (record, _: HiringStep) => seenOf(record),
    call: async ({ send, asks }, seen) => {
      try {
        return await send(seen, asks ? form.values[asks.name] : '');
      } catch (error) {
        // Several decisions ask for these: what was typed for one must not go out with another.
        if (!(error instanceof NothingSent)) form.set({ reason: '', comment: '' });
        throw error;
      }
    },
  });
  return { ...step, form, seen: seenOf(d) };
}
