import { useAppNavigation } from '../desk-kit/navigation';
import { SecurityPage } from './SecurityPage';

/** The account kit's "Sign-in & security" screen for a signed-in worker. */
export function PasswordSecurityScreen() {
  const { goBack } = useAppNavigation();
  return <SecurityPage goBack={goBack} />;
}
