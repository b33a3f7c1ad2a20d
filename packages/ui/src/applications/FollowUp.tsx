import { accountKitConfig, appDisplayName } from '../account/accountKit';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { formatDate } from '../format/format';

interface Props {
  application: OnboardingApplication;
  onCheck: () => void;
  /** What the button reads until the application is approved. */
  checkLabel?: string;
}

/** What is left to do with an application that was sent: to ask how it stands. */
export function FollowUp({
  application: { status, submittedAt },
  onCheck,
  checkLabel = 'Check status',
}: Props) {
  return (
    <>
      {submittedAt && (
        <ThemedText variant="bodySmall" tone="muted">
          {`Submitted ${formatDate(submittedAt)}`}
        </ThemedText>
      )}
      <Button variant="secondary" icon="refresh" onPress={onCheck} testID="application-check">
        {status === 'APPROVED' ? `Open ${appDisplayName(accountKitConfig().app)}` : checkLabel}
      </Button>
    </>
  );
}
