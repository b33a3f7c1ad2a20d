import { Card, Grid, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  getModerationConfig,
  type ModerationConfig,
  type ScoreParameters,
  setModerationConfig,
} from '../../../api/messagingModeration/commerceProtection';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { moderationConfig } from '../queries';

const PARAMETERS = [
  'scoreStart',
  'scoreStep',
  'scoreCap',
  'scoreWindowDays',
  'priorityAttempts',
  'evidenceRetentionDays',
] as const satisfies readonly (keyof ScoreParameters)[];

const forEach = <Value,>(valueFor: (name: keyof ScoreParameters) => Value) =>
  Object.fromEntries(PARAMETERS.map((name) => [name, valueFor(name)])) as Record<
    keyof ScoreParameters,
    Value
  >;

const policyWords = ({ enforcement }: ModerationConfig) =>
  `2 / 3 / 4 confirmed in ${enforcement.confirmedWindowDays} days; urgent up to ${enforcement.urgentMaxHours} h; senior up to ${enforcement.seniorMaxDays} days`;

/** What sets the score by which cases are reviewed. A blank field keeps the value in force. */
export function ReviewScore() {
  const read = useRead(moderationConfig);
  const form = useForm(
    forEach(() => ''),
    { kinds: forEach(() => decimal) },
  );
  const reason = useReason(3);
  const save = useWrite({
    send: async () => {
      // Somebody else's new version stays in force where this one says nothing.
      const { current } = await getModerationConfig();
      return setModerationConfig({
        ...forEach((name) => form.toSend(name, current[name])),
        reason: reason.typed,
      });
    },
    done: 'Saved as a new version.',
    refresh: ['moderation-config'],
  });
  return (
    <Card>
      <Section
        title="Review-priority score"
        description={`Changes apply to new detections only. Restriction thresholds are policy, not settings: ${read.data ? policyWords(read.data) : '…'}.`}
      >
        <DeskRead of={read} compact errorTitle="Could not load the review settings.">
          {({ current, retention }) => (
            <SendForm
              of={save}
              label="Save new version"
              variant="secondary"
              ready={reason.enough && form.readable}
              onSend={save.run}
            >
              <Grid minColumnWidth={220} maxColumns={3}>
                {PARAMETERS.map((name) => (
                  <TextInput
                    key={name}
                    label={`${name} (now ${current[name]})`}
                    {...form.field(name)}
                  />
                ))}
              </Grid>
              <ThemedText variant="bodySmall" tone="muted">
                {`evidenceRetentionDays: blocked-message text is deleted this many days after its case and any appeal closed (never while open). ${retention?.legalReview ?? ''}`}
              </ThemedText>
              <ReasonField of={reason} label="Reason for the change" />
            </SendForm>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
