import type { GoogleSignupDemand } from './accountApi';
import { accountKitConfig } from './accountKit';
import { useAccountParams } from './accountNav';
import { type AuthFrame, AuthScreen } from './authScreen/AuthScreen';
import { registrationMode } from './registration/registrationModes';
import { StartAgain } from './registration/StartAgain';
import { useRegistration } from './registration/useRegistration';
import type { RegistrationDraft } from './registrationDraft';

interface Props {
  Frame?: AuthFrame;
}

/** Makes an account for a Google account that has none yet. */
export function CompleteRegistration({ Frame = AuthScreen }: Props) {
  const { params } = useAccountParams();
  return (
    <Frame>
      {params?.google ? (
        <RegistrationForm google={params.google} draft={params.registrationDraft} />
      ) : (
        <StartAgain why="This registration has expired." testID="complete-registration-restart" />
      )}
    </Frame>
  );
}

interface FormProps {
  google: GoogleSignupDemand;
  /** Details that come back from an uncertain registration. */
  draft?: RegistrationDraft;
}

function RegistrationForm({ google, draft }: FormProps) {
  const mode = registrationMode(accountKitConfig().app);
  const registration = useRegistration(google, draft, mode);
  return <mode.Form registration={registration} />;
}
