import { Button, Card, FullScreenLayer, ThemedText, TOKENS, useTheme } from '@vemora/ui';
import { useAuth } from '../core/AuthProvider';
import { useWorkspaceAccess } from '../desk-kit/workspaceAccess';

const stay = () => {};

/**
 * Asks before anybody works in another's name: the tabs of a browser share one stored sign-in, and the
 * last person to sign in has replaced it.
 */
export const WhoGoesOn = () => (useAuth().otherPerson ? <Question /> : null);

function Question() {
  const { session, goOnAsBefore, goOnAsOther } = useAuth();
  const { me } = useWorkspaceAccess();
  const { surface } = useTheme();
  return (
    <FullScreenLayer name="Who goes on in this tab?" color={surface} onRequestClose={stay}>
      <Card padding="lg" style={{ width: '92%', maxWidth: 440, gap: TOKENS.space[3] }}>
        <ThemedText variant="heading">Who goes on in this tab?</ThemedText>
        <ThemedText>
          Somebody else has signed in with this browser since this tab was last used.
          {session ? '' : ' Whoever worked here before has to sign in again.'}
        </ThemedText>
        {/* Neither stands out: a hasty press would go on in the wrong name. */}
        <Button block variant="secondary" onPress={goOnAsBefore}>
          {me?.name ? `I am ${me.name}` : 'I worked here before'}
        </Button>
        <Button block variant="secondary" onPress={goOnAsOther}>
          I signed in last
        </Button>
      </Card>
    </FullScreenLayer>
  );
}
