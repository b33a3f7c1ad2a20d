import { StaffAlertSettings } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import {
  getAlertPreferences,
  registerStaffPushToken,
  setAlertPreferences,
} from '../../api/workAlerts';
import { useInSight } from '../../desk-kit/layout/inSight';
import { Elsewhere } from '../../desk-kit/outcome/FloatingMessages';
import { messageOr } from '../../desk-kit/outcome/failureWords';

const NAME = 'Work alerts';
const wordsOf = messageOr('Could not save.');

/** The card says why a switch was refused; whoever doesn't see it by then is told beside their work. */
export function WorkAlertSettings() {
  const { tell, close } = useContext(Elsewhere);
  const inSight = useInSight();
  const isSeen = useRef(false);
  useEffect(() => {
    isSeen.current = inSight;
    return () => {
      isSeen.current = false;
    };
  }, [inSight]);

  const save: typeof setAlertPreferences = (change) => {
    close(NAME);
    return setAlertPreferences(change).catch((failure) => {
      if (!isSeen.current) tell({ by: NAME, tone: 'alert', record: NAME, text: wordsOf(failure) });
      throw failure;
    });
  };
  return (
    <StaffAlertSettings load={getAlertPreferences} save={save} register={registerStaffPushToken} />
  );
}
