import { useQuery } from '@tanstack/react-query';
import { ConfirmDialog, Stack } from '@vemora/ui';
import { useState } from 'react';
import {
  type EventReplay,
  type EventRetentionRun,
  getEventDeliveryHealth,
  replayEventDeliveries,
  runEventRetention,
} from '../../../api/eventDelivery';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { AdministratorRead } from '../AdministratorRead';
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
  const total = (column: 'eligible' | 'purged') =>
    counts.reduce((sum, count) => sum + count[column], 0);
  return mode === 'apply'
    ? `Retention applied: ${total('purged')} rows archived and purged.`
    : `Dry run: ${total('eligible')} rows would be purged. Nothing was changed.`;
}

/** How the platform's events reach their consumers, and how long they are kept. */
export function EventDeliveryPanel() {
  const health = useQuery({
    queryKey: ['event-delivery-health'],
    queryFn: getEventDeliveryHealth,
  });
  const reason = useReason(5);
  const [asked, setAsked] = useState<AskedReplay | 'retention'>();
  const replay = useWrite({
    send: (request: EventReplay) => replayEventDeliveries(request),
    done: ({ replayed, events }) =>
      `${replayed} deliveries reopened (${events} events). The next dispatch tick delivers them.`,
    failed: 'The replay failed.',
    ...FAMILIES,
  });
  const retention = useWrite({
    send: runEventRetention,
    done: retentionResult,
    failed: 'The retention run failed.',
    ...FAMILIES,
  });

  const confirm = async () => {
    if (asked === 'retention') {
      await retention.run(true);
    } else if (asked) {
      const done = await replay.run({ ...asked.what, reason: reason.trimmed });
      if (done) reason.clear();
    }
    setAsked(undefined);
  };

  return (
    <Stack>
      <AdministratorRead
        of={health}
        refusal="Only Operations administrators can see event delivery."
        skeletonRows={4}
      >
        {(answer) => (
          <>
            <Delivery health={answer} />
            <DeadLetters
              consumers={answer.consumers}
              reason={reason}
              replaying={replay.busy}
              onReplay={setAsked}
            />
            <Retention
              retention={answer.retention}
              running={retention.busy}
              onDryRun={() => retention.run(false)}
              onApply={() => setAsked('retention')}
            />
          </>
        )}
      </AdministratorRead>
      <Outcome of={[replay, retention]} tone="success" />
      {asked && (
        <ConfirmDialog
          {...(asked === 'retention'
            ? APPLY_RETENTION
            : { title: 'Replay deliveries?', body: asked.body, confirmLabel: 'Replay' })}
          open
          busy={replay.busy || retention.busy}
          onConfirm={confirm}
          onCancel={() => setAsked(undefined)}
        />
      )}
    </Stack>
  );
}

const APPLY_RETENTION = {
  title: 'Apply retention now?',
  body: 'Eligible security and operational events are archived to private storage and then deleted. Financial and audit events are never touched.',
  confirmLabel: 'Apply',
  confirmVariant: 'danger',
} as const;
