import {
  Badge,
  Button,
  Card,
  formatDateTime,
  InlineAlert,
  Row,
  Section,
  ThemedText,
} from '@vemora/ui';
import type { ModerationCase } from '../../../api/messagingModeration/commerceProtection';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { joined, orDash, withDecimals } from '../../../desk-kit/words';
import { History } from '../findings/History';
import { restrictionKind } from '../findings/restrictionWords';
import { type CaseDecision, decisionWords, mayDecide } from './caseRules';
import { Incidents } from './Incidents';
import { ResolveCase } from './ResolveCase';
import { RestrictMessaging } from './RestrictMessaging';
import { useCaseDecision } from './useCaseDecision';

interface Props {
  c: ModerationCase;
  /** The case is neither being read again, nor did that fail. */
  settled: boolean;
  onBack: () => void;
}

/** What a reviewer decides on a case, all for the one reason that is typed here. */
export function OpenCase({ c, settled, onBack }: Props) {
  const { flag, active_restriction: restriction } = c;
  usePageTitle({ record: c.subject_label });
  const reason = useReason(3, { id: flag.flag_id, name: c.subject_label });
  const decide = useCaseDecision(flag.flag_id, reason);
  const ready = reason.enough && settled && !decide.busy;
  const may = (decision: CaseDecision) => ready && mayDecide(c, decision);
  const choose = (decision: CaseDecision) => decide.open({ ...decision, reason: reason.typed });
  return (
    <>
      <Card>
        <Section
          title={c.subject_label}
          meta={
            <Row wrap gap={1}>
              {flag.prioritized && <Badge tone="alert">Prioritized</Badge>}
              {flag.escalated_at && <Badge tone="alert">Senior review</Badge>}
              <Badge>{flag.status}</Badge>
            </Row>
          }
          actions={<BackButton onPress={onBack}>Back to queue</BackButton>}
        >
          <ThemedText variant="bodySmall" tone="muted">
            {joined(
              `Review score ${withDecimals(flag.score, 1)} (prioritizes review; not proof of wrongdoing)`,
              `detected attempts, last 30 days: ${orDash(c.detected_last_30_days)}`,
              `confirmed deliberate, last 90 days: ${orDash(c.confirmed_last_90_days)}`,
            )}
          </ThemedText>
          {flag.escalation_reason && (
            <InlineAlert tone="alert">{flag.escalation_reason}</InlineAlert>
          )}
          {restriction && (
            <Row wrap gap={2}>
              <Badge tone="alert">{restrictionKind(restriction.kind)}</Badge>
              <ThemedText variant="bodySmall" style={{ flexShrink: 1, minWidth: 0 }}>
                {`from ${formatDateTime(restriction.starts_at)} until ${formatDateTime(restriction.expires_at)} · ${orDash(restriction.reason)}`}
              </ThemedText>
              <Row wrap gap={2} style={{ width: '100%' }}>
                <Button
                  variant="secondary"
                  size="sm"
                  disabled={!may({ action: 'lift' })}
                  onPress={() => choose({ action: 'lift' })}
                >
                  Lift (correct a mistake)
                </Button>
                {!reason.enough && <Note>Write the reason below first.</Note>}
              </Row>
            </Row>
          )}
          <Incidents c={c} held={!settled} />
        </Section>
      </Card>
      <Card>
        <Section>
          <ReasonField of={reason} label="Reason for restriction / resolution" />
          <RestrictMessaging c={c} may={may} onChoose={choose} />
          <ResolveCase c={c} may={may} onChoose={choose} />
          <Outcome of={decide} />
        </Section>
      </Card>
      <DecisionDialog
        of={decide}
        words={(chosen) => ({
          title: 'Confirm this decision?',
          body: `${c.subject_label}: ${decisionWords(c, chosen)} Reason: ${chosen.reason.trim()}`,
        })}
        confirmDisabled={decide.opened && !mayDecide(c, decide.opened.choice)}
      />
      <History history={c.history} />
    </>
  );
}
