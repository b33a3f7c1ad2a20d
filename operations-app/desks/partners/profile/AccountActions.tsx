import { useQuery } from '@tanstack/react-query';
import { Button, Row, Section, SendOnEnter, ThemedText } from '@vemora/ui';
import { type PartnerProfile, partnerAction } from '../../../api/partners/partners';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { isSettled } from '../../../desk-kit/read/isSettled';
import type { OpenPartner } from '../openPartner';
import { partnerProfile } from '../queries';

interface Props {
  open: OpenPartner;
  profile: PartnerProfile;
}

const WORDS = {
  suspend: {
    button: 'Suspend',
    confirm: 'Confirm suspension',
    variant: 'danger',
    done: 'The account is suspended.',
  },
  reactivate: {
    button: 'Reactivate',
    confirm: 'Confirm reactivation',
    variant: 'primary',
    done: 'The account is active again.',
  },
} as const;
type Action = keyof typeof WORDS;
interface Choice {
  action: Action;
  why: string;
  effects: string[];
}
const ACTIONS = Object.keys(WORDS) as Action[];

/** Suspends merchants and delivery partners, and lets them work again. PUDOs are suspended elsewhere. */
export function AccountActions({ open, profile }: Props) {
  const { kind, name, actions } = profile;
  const reason = useReason(10, { id: open.id, name });
  const accessUnknown = useActionsHeld();
  // Whoever shows the profile has read it, and the dialog reads it again.
  const read = useQuery({ ...partnerProfile(open), refetchOnMount: false });
  const decision = useDecision({
    form: reason,
    read: partnerProfile(open),
    see: ({ id, version, status, actions: offers }) => ({
      id,
      version,
      account: typeof status === 'string' ? status : status.account,
      offers,
    }),
    send: ({ choice, seen }: { choice: Choice; seen: { version: number } }) =>
      partnerAction(open.kind, open.id, choice.action, {
        reason: choice.why,
        expectedVersion: seen.version,
        confirm: true,
      }),
    done: (_, { choice }) => WORDS[choice.action].done,
    failed: refusalOr('Could not confirm the result. Refresh before trying again.'),
    refresh: ['partner', 'partners', 'partners-overview'],
  });
  const offered = kind === 'node' ? [] : ACTIONS.filter((action) => actions?.[action].allowed);
  const ready =
    reason.enough &&
    !decision.busy &&
    !accessUnknown &&
    isSettled(read) &&
    Number.isInteger(profile.version);
  const begin = (action: Action) =>
    decision.open({ action, why: reason.trimmed, effects: actions?.[action].effects ?? [] });
  const only = offered.length === 1 ? offered[0] : undefined;
  return (
    <Section title="Actions">
      {kind !== 'rider' && actions?.pause && (
        <ThemedText tone="muted">{actions.pause.reason}</ThemedText>
      )}
      {offered.length > 0 && (
        <>
          <SendOnEnter onSend={only && ready ? () => begin(only) : undefined}>
            <ReasonField of={reason} />
          </SendOnEnter>
          <Row wrap gap={2}>
            {offered.map((action) => (
              <Button
                key={action}
                variant={WORDS[action].variant}
                disabled={!ready}
                onPress={() => begin(action)}
              >
                {WORDS[action].button}
              </Button>
            ))}
            <Outcome of={decision} />
          </Row>
        </>
      )}
      <DecisionDialog
        of={decision}
        words={({ action, why, effects }) => ({
          title: `${WORDS[action].button} ${name}?`,
          body: [...effects, '', `Reason: ${why}`, 'This is recorded in the audit log.'].join('\n'),
          confirmLabel: WORDS[action].confirm,
          confirmVariant: WORDS[action].variant,
        })}
      />
    </Section>
  );
}
