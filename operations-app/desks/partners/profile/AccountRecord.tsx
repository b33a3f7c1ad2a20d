import { Section, ThemedText } from '@vemora/ui';
import type { PartnerProfile } from '../../../api/partners/partners';
import { activityLine, dayName } from './profileWords';

const LATEST = 10;

/** What is recorded of the partner's account. */
export function AccountRecord({ of: profile }: { of: PartnerProfile }) {
  const { activity } = profile;
  return (
    <>
      {profile.kind === 'node' && (
        <Section title="Recorded customer hours">
          {!profile.hours?.length && <ThemedText tone="muted">None are recorded.</ThemedText>}
          {profile.hours?.map(({ day_of_week: day, opens_at: from, closes_at: to }) => (
            // A day may have two.
            <ThemedText key={`${day} ${from}`} variant="bodySmall">
              {`${dayName(day)}: ${from} – ${to}`}
            </ThemedText>
          ))}
        </Section>
      )}
      {activity && activity.length > 0 && (
        <Section title="Activity">
          {activity.slice(0, LATEST).map((entry) => (
            <ThemedText key={`${entry.at} ${entry.event}`} variant="bodySmall" tone="muted">
              {activityLine(entry)}
            </ThemedText>
          ))}
        </Section>
      )}
    </>
  );
}
