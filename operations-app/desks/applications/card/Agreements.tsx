import { formatDate, Stack, ThemedText } from '@vemora/ui';
import type { ApplicationReviewDetail } from '../../../api/applications/applications';

/** What the applicant agreed to, and what nobody has checked. */
export function Agreements({ of: detail }: { of: ApplicationReviewDetail }) {
  const { agreement_acceptances: accepted, verification_limits: limits } = detail;
  return (
    <>
      {accepted && (
        <ThemedText>
          {`Agreements accepted: ${
            accepted
              .map(
                ({ kind, version, acceptedAt }) =>
                  `${kind} ${version} on ${formatDate(acceptedAt)}`,
              )
              .join(' · ') ||
            'none yet - the application cannot be approved until the applicant accepts the current version.'
          }`}
        </ThemedText>
      )}
      {!!limits?.length && (
        <Stack gap={1}>
          <ThemedText variant="subheading">What Vemora has NOT verified</ThemedText>
          {limits.map((limit) => (
            <ThemedText key={limit} variant="bodySmall" tone="muted">
              {limit}
            </ThemedText>
          ))}
        </Stack>
      )}
    </>
  );
}
