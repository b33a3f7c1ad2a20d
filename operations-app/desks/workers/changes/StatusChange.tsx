import { Button, type ButtonVariant, Row } from '@vemora/ui';
import type { WorkerStatusAction } from '../../../api/workers/workforce';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { workerStatusActions } from '../workerRules';
import type { ChangeProps } from './changeForm';

const ACTIONS: Record<WorkerStatusAction, { label: string; variant: ButtonVariant; body: string }> =
  {
    suspend: {
      label: 'Suspend',
      variant: 'danger',
      body: 'They are signed out of Operations at once. Their Vemora account keeps working.',
    },
    reactivate: {
      label: 'Reactivate',
      variant: 'primary',
      body: 'Their membership becomes active again with the modules they still hold.',
    },
    remove: {
      label: 'Remove',
      variant: 'danger',
      body: 'Their membership ends and every module is revoked. Their Vemora account keeps working.',
    },
  };

/** Whether the worker may work at all. */
export function StatusChange({ record, ready, stamp, writes: { status } }: ChangeProps) {
  const isOld = status.opened && status.opened.choice.expectedVersion !== record.version;
  return (
    <>
      <Row wrap gap={2}>
        {workerStatusActions(record.status).map((action) => (
          <Button
            key={action}
            variant={ACTIONS[action].variant}
            disabled={!ready}
            onPress={() => status.open({ action, ...stamp })}
          >
            {ACTIONS[action].label}
          </Button>
        ))}
        <Outcome of={status} />
      </Row>
      {/* With another version the form around it begins afresh. */}
      {!isOld && (
        <DecisionDialog
          of={status}
          words={({ action }) => ({
            title: `${ACTIONS[action].label} ${record.name}?`,
            body: ACTIONS[action].body,
            confirmLabel: ACTIONS[action].label,
            confirmVariant: ACTIONS[action].variant,
          })}
          confirmDisabled={!ready}
        />
      )}
    </>
  );
}
