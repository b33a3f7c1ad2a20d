import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import type { OnboardingApplication, OnboardingFormOptions } from '../../account/onboardingRecords';
import { pickImage } from '../../media/pickImage';
import { useOneAtATime } from '../../states/useOneAtATime';
import { string } from '../form/formValues';
import { useFailureText } from '../form/useFailureText';
import type { NewPayoutAccount } from '../payout/payoutAccounts';
import { isUnanswered } from '../stored/applicationDraft';
import { restaurantOnly } from './draft/draft';
import { stepProblem } from './draft/stepProblem';
import { stepOf, stepsFor } from './draft/steps';
import { layoutOf } from './layouts';
import { type Edit, registrationKeeper } from './registrationKeeper';

/** What a step shows besides the draft; it outlives a change of the step. */
interface View {
  search: string;
  invitationOpen: boolean;
  legalNameOpen: boolean;
  /** The kind of the agreement that is being read. */
  agreement?: string;
}

export interface RegistrationProps {
  /** As it is when the wizard opens; later only its state and the reviewer's note are followed. */
  application: OnboardingApplication;
  /** Is given every record that the service answers with. */
  onChange: (application: OnboardingApplication) => void;
}

/** All that the wizard's frame and its steps know and do. */
export function useRegistration(
  { application: given, onChange }: RegistrationProps,
  options: OnboardingFormOptions | undefined,
) {
  const [keeper] = useState(() => registrationKeeper(given));
  const kept = useSyncExternalStore(keeper.subscribe, keeper.current, keeper.current);
  const { draft, application, saveError, isCutOff } = kept;

  const [step, setStep] = useState(() => stepOf(draft));
  // A new object for each refusal, so that the same one is brought into sight again.
  const [problem, setProblem] = useState<{ text: string }>();
  const [cameInvited] = useState(() => string(given.data?.referralCode) !== '');
  const [view, setView] = useState<View>(() => ({
    search: '',
    invitationOpen: false,
    legalNameOpen: string(draft.legalName).trim() === '',
  }));
  const { busy, run } = useOneAtATime();
  const [busyPaper, setBusyPaper] = useState<string>();
  const { error, telling, tell } = useFailureText();

  const isErrorLost = useRef(false);
  const receive = useEffectEvent((record: OnboardingApplication) => {
    // The service answers again, so the line that says otherwise goes.
    if (isErrorLost.current) tell(undefined);
    isErrorLost.current = false;
    onChange(record);
  });
  const isReady = options !== undefined;
  useEffect(
    () => (isReady ? keeper.start((record) => receive(record)) : undefined),
    [keeper, isReady],
  );

  const show = (change: Partial<View>) => setView((current) => ({ ...current, ...change }));
  /** @param paper The kind of the document or agreement that it is about. */
  const act = (work: () => Promise<unknown>, paper?: string) =>
    run(async () => {
      setBusyPaper(paper);
      isErrorLost.current = false;
      await telling(work).catch((failure) => {
        isErrorLost.current = isUnanswered(failure);
      });
      setBusyPaper(undefined);
    });

  const edit = (change: Edit) => {
    keeper.edit(change);
    tell(undefined);
    setProblem(undefined);
  };
  const noteStep = (registrationStep: number) => edit((now) => ({ ...now, registrationStep }));

  const problemAt = (checked: number, lists: OnboardingFormOptions) => {
    const now = keeper.current();
    return stepProblem(checked, now.draft, now.application, lists);
  };

  /** Changes the application itself. A refusal goes once what it asked for is done. */
  const change = async (changing: Promise<OnboardingApplication>) => {
    const changed = await changing;
    tell(undefined);
    setProblem((now) =>
      now && options && problemAt(step, options) === now.text ? now : undefined,
    );
    return changed;
  };

  const moveTo = async (target: number | undefined) => {
    if (target === undefined) return;
    noteStep(target);
    try {
      await keeper.save();
    } catch (failure) {
      noteStep(step);
      throw failure;
    }
    setStep(target);
    show({ search: '' });
  };

  return {
    draft,
    application,
    // A lost connection is told once, by the action that met it.
    saveError: error && isCutOff ? undefined : saveError,
    isCutOff,
    step,
    steps: stepsFor(draft),
    layout: layoutOf(draft),
    busy,
    busyPaper,
    error,
    problem,
    view,
    show,
    edit,
    /** For what a form puts in by itself: what the applicant is being told stays. */
    fill: keeper.edit,
    /** Whether to ask for an invitation code: those who came with one have given it. */
    asksInvitation: !cameInvited,

    set: (key: string, value: unknown) =>
      edit((now) => {
        const { accountEmail } = keeper.current().application;
        const takesEmail =
          key === 'contactMode' && value === 'DIFFERENT' && !now.companyEmail && accountEmail;
        return { ...now, ...(takesEmail && { companyEmail: accountEmail }), [key]: value };
      }),

    chooseArrangement: (payoutArrangement: string) => {
      const { company } = keeper.current().application;
      const inTheWay =
        payoutArrangement === 'SHARED'
          ? company?.merchants.some(({ payoutAccounts }) => payoutAccounts.length > 0)
          : company && company.sharedPayoutAccounts.length > 0;
      if (inTheWay) {
        tell('Remove the existing payout accounts before changing the payout arrangement.');
      } else {
        edit((now) => ({ ...now, payoutArrangement }));
      }
    },

    // Their failures are told where they were asked for.
    send: keeper.sendCode,
    verify: (...contact: Parameters<typeof keeper.verify>) => change(keeper.verify(...contact)),
    addPayout: (account: NewPayoutAccount, merchantKey?: string) =>
      change(keeper.addPayout({ ...account, ...(merchantKey && { merchantKey }) })),
    removePayout: (id: string) => change(keeper.removePayout(id)),

    goBack: () => act(() => moveTo(stepsFor(draft).findLast((one) => one < step))),
    goOn: (lists: OnboardingFormOptions) =>
      act(async () => {
        // The service finds the area of a restaurant, without which the step isn't complete.
        if (step === 3 && restaurantOnly(keeper.current().draft)) await keeper.save();
        const text = problemAt(step, lists);
        if (text) setProblem({ text });
        else await moveTo(stepsFor(keeper.current().draft).find((one) => one > step));
      }),

    submit: (lists: OnboardingFormOptions) =>
      act(async () => {
        await keeper.save();
        // An earlier submission whose answer was lost has gone through.
        if (keeper.current().application.status !== application.status) return;
        for (const checked of stepsFor(keeper.current().draft)) {
          const text = problemAt(checked, lists);
          if (!text) continue;
          setStep(checked);
          noteStep(checked);
          setProblem({ text });
          await keeper.save();
          return;
        }
        await change(keeper.submit());
      }),

    reloadDraft: () =>
      act(async () => {
        const reloaded = await keeper.reload();
        if (!reloaded) {
          tell('The application is no longer available. Sign in again.');
          return;
        }
        setStep(stepOf(reloaded));
        setProblem(undefined);
        show({ search: '' });
      }),

    upload: (kind: string) =>
      act(async () => {
        const photo = await pickImage().catch((refused: Error) => tell(refused.message));
        if (!photo) return;
        await change(keeper.upload(kind, photo.base64));
      }, kind),
    accept: (kind: string, version: number | string) =>
      act(() => change(keeper.accept(kind, version)), kind),
  };
}

export type Registration = ReturnType<typeof useRegistration>;

/** What each step is given. */
export interface StepProps {
  registration: Registration;
  options: OnboardingFormOptions;
}
