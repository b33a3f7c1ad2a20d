import { Button } from '../../components/Button';
import { useAccountNavigation } from '../accountNav';
import { AuthHeading, AuthLogo } from '../authScreen/AuthScreen';

interface Props {
  why: string;
  /** Goes to the button. */
  testID: string;
}

/** Stands where a step can't be finished any more: the way on is a new sign-in. */
export function StartAgain({ why, testID }: Props) {
  const nav = useAccountNavigation();
  return (
    <>
      <AuthLogo />
      <AuthHeading title="Start again" subtitle={why} />
      <Button size="lg" block testID={testID} onPress={() => nav.replace('SignIn')}>
        Continue with Google
      </Button>
    </>
  );
}
