import { Button, formatDateTime, Row, Select, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { Resolution } from '../../../api/messagingModeration/commerceProtection';
import { Note } from '../../../desk-kit/layout/Note';
import { joined, lowerCode, orDash, sentenceCode } from '../../../desk-kit/words';
import { mayDecide } from './caseRules';
import type { DecideProps } from './RestrictMessaging';

const RESOLUTIONS: readonly { value: Resolution; label: string }[] = [
  { value: 'POLICY_REMINDER', label: 'Policy reminder, no restriction' },
  { value: 'NO_ACTION', label: 'No action' },
  { value: 'RESTRICTED', label: 'Restricted (as applied above)' },
  { value: 'MISTAKEN', label: 'Mistaken detection' },
];

/** How an open case ends, or how it ended. */
export function ResolveCase({ c, may, onChoose }: DecideProps) {
  const { flag } = c;
  const [decision, setDecision] = useState<Resolution>('POLICY_REMINDER');
  if (flag.status !== 'OPEN') {
    // One that is new to this version isn't taken for a decision.
    if (!flag.resolution && !flag.reviewed_at) {
      return <ThemedText>{sentenceCode(flag.status)}</ThemedText>;
    }
    const at = formatDateTime(flag.reviewed_at);
    const how = joined(lowerCode(flag.resolution ?? ''), flag.resolution_reason);
    return (
      <ThemedText>{`Resolved ${at} by ${orDash(flag.reviewing_operator_id)}: ${how}`}</ThemedText>
    );
  }
  return (
    <>
      <Select
        label="Resolve case"
        options={RESOLUTIONS}
        value={decision}
        onValueChange={setDecision}
      />
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          disabled={!may({ action: 'resolve', decision })}
          onPress={() => onChoose({ action: 'resolve', decision })}
        >
          Resolve case
        </Button>
        {!mayDecide(c, { action: 'resolve', decision }) && (
          <Note>Review all of the evidence first.</Note>
        )}
      </Row>
    </>
  );
}
