import { useAuth } from '../../core/AuthProvider';
import { AlertInbox } from './AlertInbox';

export function WorkAlerts() {
  const workerId = useAuth().session?.operatorId;
  // Nothing may carry over from one worker to the next.
  return <AlertInbox key={workerId} workerId={workerId} />;
}
