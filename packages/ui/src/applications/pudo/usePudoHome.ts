import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type AppSessionAnswer, accountApi } from '../../account/accountApi';
import { deviceInfo } from '../../account/accountKit';
import { messageOf } from '../../account/authScreen/messageOf';
import { onboardingApi } from '../../account/onboardingApi';
import type { CompanyInvitation, OnboardingApplication } from '../../account/onboardingRecords';
import { isInForeground, onForeground } from '../../platform/appActivity';
import { useStillShown } from '../../states/useStillShown';
import type { ApplicantHomeProps } from '../applicantHome';
import { withFirst, withReplaced } from '../applicationList';
import { failureText, OwnRefusal, useActions } from '../useActions';
import { useLatest } from '../useLatest';
import { useStartApplication } from '../useStartApplication';
import { shouldCheckPudoApproval } from './pudoStatus';

type Applications = readonly OnboardingApplication[];

const CHECK_EVERY = 30_000;

/** A late answer doesn't take the place of a newer copy. */
function withNewer(application: OnboardingApplication, list: Applications = []): Applications {
  const held = list.find(({ applicationId }) => applicationId === application.applicationId);
  if (!held) return withFirst(application, list);
  return held.version > application.version ? list : withReplaced(application, list);
}

/** What the home of pickup partners holds and does, one thing at a time. */
export function usePudoHome({ onApproved }: Pick<ApplicantHomeProps, 'onApproved'>) {
  const [applications, setApplications] = useState<Applications>();
  const [invitations, setInvitations] = useState<readonly CompanyInvitation[]>([]);
  const [invitationError, setInvitationError] = useState<string>();
  const { busy, error, run, hold, clear } = useActions();
  /** Apart from why a step was refused, which stays while the home looks by itself. */
  const [checkError, setCheckError] = useState<string>();
  const approved = useLatest(onApproved);
  const startApplication = useStartApplication();

  // The card tells of its writes before the page is drawn again.
  const writing = useRef(false);
  const [isWriting, setIsWriting] = useState(false);
  const onPudoWriting = (now: boolean) => {
    writing.current = now;
    setIsWriting(now);
  };

  const isShown = useStillShown();
  /** The account was handed to the host, or couldn't be: nothing more is to be done here. */
  const done = useRef(false);

  const mayAct = () => isShown() && !writing.current && !done.current;
  const act = async (key: string, action: () => Promise<unknown>): Promise<void> => {
    if (!mayAct()) return;
    setCheckError(undefined);
    await run(key, action);
  };

  const handOver = async (answer: Extract<AppSessionAnswer, { upgraded: true }>) => {
    const isOpened =
      answer.actor.type === 'PARTNER_ORG_USER' && (await approved.current(answer)) !== false;
    done.current = true;
    if (!isOpened) {
      throw new OwnRefusal('Could not open your account. Sign out and sign in again.');
    }
  };

  const readInvitations = () =>
    onboardingApi.pudoInvitations().then(
      (current) => {
        setInvitations(current);
        setInvitationError(undefined);
      },
      (failure) => setInvitationError(messageOf(failure)),
    );

  /** Belongs to an action: its failure is told there. */
  const look = async () => {
    const answer = await accountApi.appSession(deviceInfo());
    if (!isShown()) return;
    if (answer.upgraded) return handOver(answer);
    const mine = await onboardingApi.mine();
    if (!isShown()) return;
    await readInvitations();
    setApplications(mine);
  };
  const checkByItself = async () => {
    if (!mayAct()) return;
    setCheckError(undefined);
    await hold('check', look, '').catch((failure) =>
      setCheckError(failureText(failure, messageOf)),
    );
  };
  const check = () => {
    if (mayAct()) clear();
    return checkByItself();
  };

  const checkNow = useEffectEvent(() => {
    checkByItself();
  });
  useEffect(() => {
    checkNow();
  }, []);

  const awaitsDecision = !!applications && shouldCheckPudoApproval(applications);
  useEffect(() => {
    if (!awaitsDecision) return;
    const stopListening = onForeground(() => checkNow());
    const timer = setInterval(() => isInForeground() && checkNow(), CHECK_EVERY);
    return () => {
      stopListening();
      clearInterval(timer);
    };
  }, [awaitsDecision]);

  const replace = (application: OnboardingApplication) =>
    setApplications((current) => withNewer(application, current));

  return {
    applications,
    invitations,
    invitationError,
    error: error || checkError || undefined,
    busy,
    isWriting,
    onPudoWriting,
    act,
    look,
    check,
    replace,
    start: (ownershipType: 'INDIVIDUAL' | 'BUSINESS') =>
      act('start', async () =>
        replace(await startApplication('pudo_company', { ownershipType, operationType: 'PUDO' })),
      ),
    respond: (memberId: string, accept: boolean) =>
      act(memberId, async () => {
        await onboardingApi.respondPudoInvitation(memberId, accept);
        if (!isShown()) return;
        setInvitations((now) => now.filter((invitation) => invitation.memberId !== memberId));
        await look();
      }),
  };
}
