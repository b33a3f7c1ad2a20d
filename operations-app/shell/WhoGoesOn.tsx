import { Button, Card, FullScreenLayer, ThemedText, TOKENS, useTheme } from '@vemora/ui';
import { useEffect } from 'react';
import { useAuth } from '../core/AuthProvider';
import type { LikelyPerson } from '../core/peopleInTabs';
import { personOf } from '../core/session';
import { noteName, useNotedNames } from '../core/workerNames';
import { useWorkspaceAccess } from '../desk-kit/workspaceAccess';

const stay = () => {};

const NAMELESS: Record<LikelyPerson['knownFrom'], string> = {
  'this tab': 'I worked here before',
  'the last sign-in': 'I signed in last',
  'another tab': 'I work in another tab',
};

/**
 * Asks before anybody works in another's name: the tabs of a browser share one stored sign-in, and the
 * last person to sign in has replaced it.
 */
export function WhoGoesOn() {
  const { session, whoGoesOn } = useAuth();
  const name = useWorkspaceAccess().me?.name;
  const person = session && personOf(session);
  useEffect(() => {
    if (person && name) noteName(person, name);
  }, [person, name]);
  return whoGoesOn && <Question people={whoGoesOn} />;
}

function Question({ people }: { people: readonly LikelyPerson[] }) {
  const { session, goOnAs } = useAuth();
  const names = useNotedNames(people.map(({ person }) => person));
  const { surface } = useTheme();
  const [first] = people;
  return (
    <FullScreenLayer name="Who goes on in this tab?" color={surface} onRequestClose={stay}>
      <Card padding="lg" style={{ width: '92%', maxWidth: 440, gap: TOKENS.space[3] }}>
        <ThemedText variant="heading">Who goes on in this tab?</ThemedText>
        <ThemedText>
          More than one person works in this browser.
          {!session &&
            first?.knownFrom === 'this tab' &&
            ` ${names[0] ?? 'Whoever worked here before'} has to sign in again.`}
        </ThemedText>
        {/* None stands out: a hasty press would go on in the wrong name. */}
        {people.map(({ person, knownFrom }, place) => (
          <Button key={person} block variant="secondary" onPress={() => goOnAs(person)}>
            {names[place] ? `I am ${names[place]}` : NAMELESS[knownFrom]}
          </Button>
        ))}
        <Button block variant="secondary" onPress={() => goOnAs(null)}>
          I am somebody else
        </Button>
      </Card>
    </FullScreenLayer>
  );
}
