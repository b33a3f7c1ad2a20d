import { isApiError } from '../../account/accountKit';
import { isVersionConflict } from '../../account/isVersionConflict';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import type { ContactChannel } from '../../account/securitySettingsApi';
import { keyTurns } from '../../offline/keyTurns';
import { mayHaveGoneThrough } from '../../payments/mayHaveGoneThrough';
import type { FormValues } from '../form/formValues';
import { withGivenKeys } from './withGivenKeys';
import { hasArrived, holds, isSame, withOwnChanges } from './withOwnChanges';

type Application = OnboardingApplication;
type Call<Answer> = () => Promise<Answer>;

export interface HeldDraft {
  /** The newest copy of the service. */
  application: Application;
  /** The form, with what isn't saved yet. */
  values: FormValues;
  /** How often the person has changed something. */
  changes: number;
}

export interface Unsaved {
  before: FormValues;
  values: FormValues;
}

interface Save {
  before: FormValues;
  sent: FormValues;
  changes: number;
}

interface Options {
  /** What follows from the values, for a form that completes them. `now` is what it holds so far. */
  shape?: (values: FormValues, application: Application, now?: FormValues) => FormValues;
  /** What a save sends of the values. */
  body?: (values: FormValues) => FormValues;
  /** The form is saved as it changes: every write waits until it is, and nothing is sent twice. */
  savesItself?: boolean;
}

/** Whether it wasn't the service that refused: then the write may have gone through, or may do so later. */
export const isUnanswered = (failure: unknown) =>
  !isApiError(failure) || mayHaveGoneThrough(failure);

const formIn = ({ data }: Application): FormValues => data ?? {};

/** All that holds contacts and accounts: the application, its company and each of the company's places. */
const ownersIn = ({ company, facilityCompany, deliveryCompany, ...application }: Application) => [
  application,
  { payoutAccounts: company?.sharedPayoutAccounts },
  { payoutAccounts: facilityCompany?.sharedPayoutAccounts },
  { payoutAccounts: deliveryCompany?.payoutAccounts },
  ...(company?.merchants ?? []),
  ...(facilityCompany?.facilities ?? []),
];
const accountsIn = (application: Application) =>
  ownersIn(application).flatMap(({ payoutAccounts }) => payoutAccounts?.map(({ id }) => id) ?? []);
const contactsIn = (application: Application) =>
  ownersIn(application).map((owner) => ('contacts' in owner ? owner.contacts : undefined));

/**
 * The form of one application and what the service holds of it. Whatever answer brings a newer copy, the
 * person's own changes are laid over it. Writes wait for one another, so that each names the version that the
 * one before was answered with, and one whose answer got lost is looked for before anything else goes out.
 */
export function applicationDraft(
  opened: Application,
  { shape = (values) => values, body = (values) => values, savesItself = false }: Options = {},
) {
  const { applicationId } = opened;
  let before = shape(formIn(opened), opened);
  let held: HeldDraft = { application: opened, values: before, changes: 0 };
  // What was opened may differ from what is stored.
  let savedChanges = -1;
  /** The last save that wasn't answered. */
  let lost: Save | undefined;
  let mayHaveArrived = false;
  let isOutdated = false;
  let handOver: ((application: Application) => void) | undefined;
  const listeners = new Set<() => void>();
  const turns = keyTurns();
  const inTurn = <Answer>(work: Call<Answer>) => turns([applicationId], work);

  const show = (change: Partial<HeldDraft>) => {
    held = { ...held, ...change };
    for (const listener of listeners) listener();
  };

  /** @param sent what the copy is known to hold of the form */
  const follow = (application: Application, sent?: FormValues) => {
    const data = formIn(application);
    const { values } = held;
    const newer = shape(data, application, values);
    const merged = sent
      ? withOwnChanges(withGivenKeys(sent, sent, data), withGivenKeys(values, sent, data), newer)
      : withOwnChanges(before, values, newer);
    before = newer;
    isOutdated = false;
    show({ application, values: merged === newer ? newer : shape(merged, application, values) });
  };
  const take = (application: Application, sent?: FormValues) => {
    follow(application, sent);
    handOver?.(application);
  };

  const stored = async () => {
    const mine = await onboardingApi.mine();
    return mine.find((application) => application.applicationId === applicationId);
  };

  const isIn = ({ before: base, sent }: Save, application: Application) =>
    hasArrived(base, sent, formIn(application));
  const takeSaved = (application: Application, { sent, changes }: Save) => {
    lost = undefined;
    savedChanges = changes;
    take(application, sent);
  };

  /** A lost save may have arrived since, and then what it sent isn't new any more. */
  const receive = (application: Application) =>
    lost && isIn(lost, application) ? takeSaved(application, lost) : take(application);

  /** After a write without an answer. A save that isn't there may still come, or somebody else was quicker. */
  const findOut = async () => {
    if (!mayHaveArrived) return;
    const found = await stored();
    mayHaveArrived = false;
    if (!found || found.version <= held.application.version) return;
    const isFormAsKnown = isSame(found.data, held.application.data);
    if (!lost || isFormAsKnown || isIn(lost, found)) receive(found);
  };

  /**
   * Gives whether the form is stored after all.
   *
   * @param asSeen only with nothing beside it that the person hasn't seen
   */
  const isStoredAfter = async (failure: unknown, save: Save, asSeen: boolean) => {
    if (isUnanswered(failure)) {
      lost = save;
      mayHaveArrived = true;
      await findOut().catch(() => {});
      return lost === undefined;
    }
    if (!isVersionConflict(failure)) return false;
    isOutdated = true;
    const found = await stored().catch(() => undefined);
    if (!found) return false;
    if (asSeen && !holds(save.sent, found.data)) {
      receive(found);
      return false;
    }
    if (isIn(save, found)) {
      takeSaved(found, save);
      return true;
    }
    if (lost && isIn(lost, found)) {
      takeSaved(found, lost);
      await saveNow(asSeen);
      return true;
    }
    take(found);
    return false;
  };

  const saveNow = async (asSeen = false): Promise<void> => {
    const { status } = held.application;
    await findOut();
    // A submission whose answer got lost has gone through.
    if (held.application.status !== status) return;
    if (isOutdated) {
      const found = await stored();
      if (found) take(found);
    }
    const { values, changes, application } = held;
    if (savesItself && changes === savedChanges) return;
    const save = { before: body(before), sent: body(values), changes };
    let saved: Application;
    try {
      saved = await onboardingApi.update(applicationId, save.sent, application.version);
    } catch (failure) {
      if (await isStoredAfter(failure, save, asSeen)) return;
      throw failure;
    }
    takeSaved(saved, save);
  };

  /**
   * Sends what changes the application itself.
   *
   * @param part what it changes there: where that is done already, an earlier try has gone through
   */
  const change = (
    part: (application: Application) => unknown,
    call: Call<Application>,
    save: (() => Promise<void>) | undefined = savesItself ? saveNow : undefined,
  ) =>
    inTurn(async () => {
      const seen = part(held.application);
      const wasLost = mayHaveArrived;
      await findOut();
      if (wasLost && !isSame(part(held.application), seen)) return held.application;
      await save?.();
      const now = part(held.application);
      try {
        receive(await call());
      } catch (failure) {
        if (!isUnanswered(failure)) throw failure;
        mayHaveArrived = true;
        await findOut().catch(() => {});
        if (isSame(part(held.application), now)) throw failure;
      }
      return held.application;
    });

  return {
    current: () => held,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    /** Is given every copy that an answer brings, until it is called off. */
    handTo: (receive: NonNullable<typeof handOver>) => {
      handOver = receive;
      return () => {
        handOver = undefined;
      };
    },
    /** Puts in what the person has changed. */
    edit: (update: (values: FormValues) => FormValues) =>
      show({ values: update(held.values), changes: held.changes + 1 }),
    hasChanges: () => held.changes !== savedChanges,
    /** What isn't stored yet, with what it began with. */
    unsaved: (): Unsaved | undefined =>
      isSame(before, held.values) ? undefined : { before, values: held.values },
    /** Puts in what wasn't saved when the application was left. What has been changed since counts more. */
    restore: (left: Unsaved) => {
      const laid = withOwnChanges(left.before, left.values, before);
      const values = withOwnChanges(before, held.values, laid);
      show({ values: shape(values, held.application, values), changes: held.changes + 1 });
    },
    /** A copy that somebody else has read. */
    follow: (application: Application) => {
      if (application.version <= held.application.version) return;
      // A save that is on its way may be in it.
      inTurn(async () => {
        if (application.version <= held.application.version) return;
        if (lost && isIn(lost, application)) takeSaved(application, lost);
        else follow(application);
      });
    },
    save: () => inTurn(saveNow),
    /** Drops what isn't saved. Gives whether the application is still there. */
    reload: () =>
      inTurn(async () => {
        const found = await stored();
        if (!found) return false;
        lost = undefined;
        mayHaveArrived = false;
        isOutdated = false;
        savedChanges = held.changes;
        before = shape(formIn(found), found);
        show({ application: found, values: before });
        handOver?.(found);
        return true;
      }),

    sendCode: (
      channel: ContactChannel,
      value: string,
      ...place: [merchantKey?: string, facilityKey?: string]
    ) =>
      inTurn(async () => {
        await saveNow();
        return onboardingApi.sendContactCode(applicationId, channel, value, ...place);
      }),
    verify: (
      channel: ContactChannel,
      value: string,
      code: string,
      ...place: [merchantKey?: string, facilityKey?: string]
    ) =>
      change(contactsIn, () =>
        onboardingApi.verifyContact(applicationId, channel, value, code, ...place),
      ),
    addPayout: (account: FormValues) =>
      change(accountsIn, () => onboardingApi.addPayout(applicationId, account), saveNow),
    removePayout: (accountId: string) =>
      change(accountsIn, () => onboardingApi.removePayout(applicationId, accountId)),
    upload: (kind: string, dataBase64: string) =>
      change(
        ({ documents }) => documents?.filter((document) => document.kind === kind),
        () => onboardingApi.uploadDocument(applicationId, kind, dataBase64),
      ),
    accept: (kind: string, version: number | string) =>
      change(
        ({ agreements }) => agreements?.find((agreement) => agreement.kind === kind)?.accepted,
        () => onboardingApi.acceptAgreement(applicationId, kind, version),
      ),
    submit: () =>
      change(
        ({ status }) => status,
        () => onboardingApi.submit(applicationId),
        () => saveNow(true),
      ),
  };
}

export type ApplicationDraft = ReturnType<typeof applicationDraft>;
