import {
  Badge,
  Button,
  Card,
  formatDateTime,
  Row,
  Section,
  SendOnEnter,
  Stack,
  ThemedText,
  type Tone,
} from '@vemora/ui';
import { type BdpDecision, type BdpRecord, decideOnBdp } from '../../../api/inviteEarn/inviteEarn';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { useReason } from '../../../desk-kit/decide/useReason';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { Lines } from '../../../desk-kit/layout/Lines';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { orDash } from '../../../desk-kit/words';
import {
  BDP_CHANNELS,
  bdpActionLabel,
  bdpActions,
  bdpDecisionEffect,
  bdpNeedsReason,
  bdpStatusLabel,
  canDecideBdp,
  LONGEST_REASON,
} from './bdpRules';

const TONES: Partial<Record<string, Tone>> = { ACTIVE: 'healthy', SUSPENDED: 'alert' };

/** How many people a partner has brought, by channel; those that nobody knows here stand last. */
function referralLines(byChannel: BdpRecord['referralsByChannel'] = {}): string[] {
  const known = new Set<string>(BDP_CHANNELS.map(({ value }) => value));
  const others = Object.keys(byChannel).filter((channel) => !known.has(channel));
  return [
    ...BDP_CHANNELS.map(({ value, label }) => `${label}: ${byChannel[value] ?? 0}`),
    ...others.map((channel) => `Other referrals: ${orDash(byChannel[channel])}`),
  ];
}

interface Props {
  b: BdpRecord;
  canDecide: boolean;
  /** The record stands at the service as it is shown. */
  ready: boolean;
  /** The service has it, also where somebody has gone back meanwhile. */
  onSaved: () => void;
  onBack: () => void;
}

/** One business development partner, as of one version, with the decisions that the state allows. */
export function BdpReview({ b, canDecide, ready, onSaved, onBack }: Props) {
  const { bdpId, version, status, fullName } = b;
  const accessUnknown = useActionsHeld();
  const reason = useReason(1, { id: `${bdpId} ${version}`, name: fullName });
  const decide = useConfirmedWrite({
    form: reason,
    send: async (action: BdpDecision) => {
      await decideOnBdp(bdpId, { action, note: reason.trimmed, expectedVersion: version });
      onSaved();
    },
    // The list says it, to which it leads back.
    done: null,
    failed: orDoubt('Could not save the decision. Refresh and review again.'),
    refresh: ['ie-bdps', 'ie-overview'],
    refreshAlways: true,
  });
  const { busy, opened } = decide;
  const actions = canDecide ? bdpActions(status) : [];
  const allowed = (action: BdpDecision) =>
    ready && !accessUnknown && canDecideBdp(status, action, reason.typed, version);
  const only = actions.length === 1 ? actions[0] : undefined;
  const goBack = () => {
    decide.clear();
    onBack();
  };
  return (
    <Stack>
      <BackButton disabled={busy} onPress={goBack}>
        Back to partners
      </BackButton>
      <Card>
        <Section
          title={fullName}
          meta={<Badge tone={TONES[status] ?? 'neutral'}>{bdpStatusLabel(status)}</Badge>}
        >
          <Stack gap={1}>
            <ThemedText selectable>{b.phoneNumber}</ThemedText>
            {b.email && <ThemedText selectable>{b.email}</ThemedText>}
            <ThemedText variant="bodySmall" tone="muted">
              {`Applied ${formatDateTime(b.appliedAt)}`}
            </ThemedText>
          </Stack>
          {b.motivation && <ThemedText>{`Application: ${b.motivation}`}</ThemedText>}
          {b.reviewNote && <ThemedText>{`Previous decision note: ${b.reviewNote}`}</ThemedText>}
          <Stack gap={1}>
            <ThemedText variant="subheading">Referrals (not rejected)</ThemedText>
            <Lines of={referralLines(b.referralsByChannel)} />
            <ThemedText variant="bodySmall" tone="muted">
              These counts are not earnings or confirmed purchases.
            </ThemedText>
          </Stack>
          {actions.length > 0 && (
            <>
              <SendOnEnter
                onSend={only && !busy && allowed(only) ? () => decide.open(only) : undefined}
              >
                <ReasonField
                  of={reason}
                  label="Reason (required to reject or suspend)"
                  maxLength={LONGEST_REASON}
                />
              </SendOnEnter>
              <Row wrap gap={2}>
                {actions.map((action) => (
                  <Button
                    key={action}
                    variant={bdpNeedsReason(action) ? 'secondary' : 'primary'}
                    disabled={busy || !allowed(action)}
                    onPress={() => decide.open(action)}
                  >
                    {bdpActionLabel(action)}
                  </Button>
                ))}
                <Outcome of={decide} />
              </Row>
            </>
          )}
        </Section>
      </Card>
      <DecisionDialog
        of={decide}
        words={(action) => ({
          title: `${bdpActionLabel(action)}: ${fullName}?`,
          body: bdpDecisionEffect(action) ?? `Reason: ${reason.trimmed}`,
          confirmLabel: bdpActionLabel(action),
          confirmVariant: bdpNeedsReason(action) ? 'danger' : 'primary',
        })}
        confirmDisabled={!opened || !allowed(opened.choice)}
        onDone={onBack}
      />
    </Stack>
  );
}
