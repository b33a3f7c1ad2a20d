import { Button, EmptyState, Screen, ScreenContainer } from '@vemora/ui';
import { useAuth } from '../core/AuthProvider';

/** Somebody applying to join the staff is signed in, but the application home isn't built yet. */
export function ApplicantShell() {
  const { logout } = useAuth();
  return (
    <ScreenContainer>
      <Screen width="form" title="Your application">
        <EmptyState
          icon="clipboard"
          title="The application home isn't built yet"
          description="You are signed in, but applying to join the staff will open here in a later release."
        >
          <Button variant="secondary" icon="sign-out" onPress={logout}>
            Sign out
          </Button>
        </EmptyState>
      </Screen>
    </ScreenContainer>
  );
}
