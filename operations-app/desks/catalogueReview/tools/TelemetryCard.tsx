import { Card, Section, Stack, ThemedText } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { assistantTelemetry } from '../queries';

/** How the assistant was used; a side matter, so nothing shows before it is known. */
export function TelemetryCard() {
  const telemetry = useRead(assistantTelemetry);
  if (telemetry.isLoading) return null;
  return (
    <DeskRead
      of={telemetry}
      compact
      errorTitle="Could not load the Vemora AI usage."
      refusals={{ 403: 'Vemora AI usage needs the Policies desk.' }}
    >
      {({ proposal_funnel: offered, model_usage: { calls, cost_estimate_usd }, failed_tools }) => (
        <Card>
          <Section title="Vemora AI, last 30 days">
            <Stack gap={1}>
              <ThemedText>
                {`Proposals: ${offered.built} built · ${offered.shown} shown · ${offered.tapped} tapped · ${offered.succeeded} succeeded · ${offered.failed} failed`}
              </ThemedText>
              <ThemedText>
                {`Model calls: ${calls} · estimated cost USD ${cost_estimate_usd ?? 'not available'}`}
              </ThemedText>
              {failed_tools.length > 0 && (
                <ThemedText>
                  {`Failing tools: ${failed_tools.map(({ tool, failures }) => `${tool} (${failures})`).join(', ')}`}
                </ThemedText>
              )}
            </Stack>
          </Section>
        </Card>
      )}
    </DeskRead>
  );
}
