import { Stack } from '@vemora/ui';
import {
  type EventRetentionRun,
  replayEventDeliveries,
  runEventRetention,
} from '../../../api/settings/eventDelivery';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { sumOf } from '../../../desk-kit/words';
import { eventDeliveryHealth } from '../queries';
import { refusalOf } from '../refusalOf';
import { type AskedReplay, DeadLetters } from './DeadLetters';
import { Delivery } from './Delivery';
import { Retention } from './Retention';

const FAMILIES = {
  refresh: ['event-delivery-health', 'event-dead-letters'],
  refreshAlways: true,
} as const;

/** Events that are kept by class and the history of their delivery, counted together. */
function retentionResult({ mode, classes, attempts }: EventRetentionRun): string {
  const counts = attempts ? [...classes, attempts] : classes;
  const total = (column: 'eligible' | 'purged') => sumOf(counts.map((count) => count[column]));
  return mode === 'apply'
    ? `Retention applied: ${total('purged')} rows archived and purged.`
    : `Dry run: ${total('eligible')} rows would be purged. Nothing was changed.`;
}

/** How the platform's events reach their consumers, and how long they are kept. */
export function EventDeliveryPanel() {
  const health = useRead(eventDeliveryHealth);
  const reason = useReason(5);
  const replay = useConfirmedWrite({
    form: reason,
    send: ({ what }: AskedReplay) => replayEventDeliveries({ ...what, reason: reason.trimmed }),
    done: ({ replayed, events }) =>
      `${replayed} deliveries reopened (${events} events). The next dispatch tick delivers them.`,
    failed: 'The replay failed.',
    ...FAMILIES,
  });
  const retention = useConfirmedWrite({
    send: runEventRetention,
    done: retentionResult,
    failed: 'The retention run failed.',
    ...FAMILIES,
  });

  return (
    <Stack>
      <DeskRead
        of={health}
        refusal={refusalOf(health.error, 'Only Operations administrators can see event delivery.')}
        compact
        skeletonRows={4}
      >
        {(answer) => (
          <>
            <Delivery health={answer} />
            <DeadLetters
              consumers={answer.consumers}
              reason={reason}
              replaying={replay.busy}
              onReplay={replay.open}
            />
            <Retention
              retention={answer.retention}
              running={retention.busy}
              onDryRun={() => retention.run(false)}
              onApply={() => retention.open(true)}
            />
          </>
        )}
      </DeskRead>
      <Outcome of={[replay, retention]} tone="success" />
      <DecisionDialog
        of={replay}
        words={({ body }) => ({ title: 'Replay deliveries?', body, confirmLabel: 'Replay' })}
        confirmDisabled={retention.busy}
      />
      <DecisionDialog of={retention} words={APPLY_RETENTION} confirmDisabled={replay.busy} />
    </Stack>
  );
}

const APPLY_RETENTION = {
  title: 'Apply retention now?',
  body: 'Eligible security and operational events are archived to private storage and then deleted. Financial and audit events are never touched.',
  confirmLabel: 'Apply',
  confirmVariant: 'danger',
} as const;
