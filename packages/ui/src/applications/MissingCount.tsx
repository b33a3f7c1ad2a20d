import type { OnboardingApplication } from '../account/onboardingRecords';
import { ThemedText } from '../components/Text';

/** How much the service still misses. An application that was never saved is told nothing yet. */
export function MissingCount({ application }: { application: OnboardingApplication }) {
  const count = application.missingFields?.length ?? 0;
  if (count === 0 || application.version <= 1) return null;
  return (
    <ThemedText tone="muted" testID="application-missing">
      {`Still needed: ${count} item(s).`}
    </ThemedText>
  );
}
