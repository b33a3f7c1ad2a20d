import { Card, Grid, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type ModerationConfig,
  type ScoreParameters,
  setModerationConfig,
} from '../../../api/messagingModeration/commerceProtection';
import { atLeast, decimal } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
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

/** What sets the score by which cases are reviewed. */
export function ReviewScore() {
  const read = useRead(moderationConfig);
  return (
    <Card>
      <Section
        title="Review-priority score"
        description={`Changes apply to new detections only. Restriction thresholds are policy, not settings: ${read.data?.enforcement ? policyWords(read.data) : '…'}.`}
      >
        <DeskRead of={read} compact errorTitle="Could not load the review settings.">
          {(config) => <ScoreForm {...config} />}
        </DeskRead>
      </Section>
    </Card>
  );
}

/** A blank field keeps the value in force. */
function ScoreForm({ current, retention }: ModerationConfig) {
  const form = useForm(
    { ...forEach(() => ''), reason: '' },
    { kinds: { ...forEach(() => decimal), reason: atLeast(3) }, once: ['reason'] },
  );
  const save = useWrite({
    form,
    restsOn: asSeen(moderationConfig, (config) => config.current),
    send: (_, { still }) =>
      setModerationConfig(
        {
          ...forEach((name) => form.toSend(name, current[name])),
          reason: form.values.reason,
        },
        still,
      ),
    done: 'Saved as a new version.',
    refresh: ['moderation-config'],
  });
  return (
    <SendForm of={save} label="Save new version" variant="secondary">
      <Grid minColumnWidth={220} maxColumns={3}>
        {PARAMETERS.map((name) => (
          <TextInput
            key={name}
            label={`${name} (now ${orDash(current[name])})`}
            {...form.field(name)}
          />
        ))}
      </Grid>
      <ThemedText variant="bodySmall" tone="muted">
        {`evidenceRetentionDays: blocked-message text is deleted this many days after its case and any appeal closed (never while open). ${retention?.legalReview ?? ''}`}
      </ThemedText>
      <TextInput label="Reason for the change" {...form.field('reason')} />
    </SendForm>
  );
}
