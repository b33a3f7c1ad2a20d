import './start/accountKitSetup';
import { InlineAlert, VemoraAccountFlow } from '@vemora/ui';
import { useAuth } from '../core/AuthProvider';
import { operationsSessionFromResponse } from '../core/session';

/** The way in: the shared account flow, whose answer becomes the session. */
export function Login() {
  const { login, notice } = useAuth();
  return (
    <VemoraAccountFlow
      onSignedIn={(answer) => login(operationsSessionFromResponse(answer))}
      loginFooter={notice ? <InlineAlert tone="info">{notice}</InlineAlert> : undefined}
    />
  );
}
