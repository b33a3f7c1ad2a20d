import {
  changeWorkerAreas,
  changeWorkerModules,
  changeWorkerPosition,
  setWorkerStatus,
  type WorkerAreasChange,
  type WorkerModulesChange,
  type WorkerStatusAction,
} from '../../../api/workers/workforce';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';
import { workerStatusLabel } from '../workerRules';

interface StatusChange {
  action: WorkerStatusAction;
  reason: string;
  expectedVersion: number;
}

/** Every change of one worker. Only one may run at a time: `busy` holds all of their buttons. */
export function useWorkerWrites(operatorId: string, form: SentForm) {
  const shared = {
    form,
    // The form begins afresh with every change; what became of that change is still told.
    of: operatorId,
    failed: refusedOr('The change was refused.'),
    refresh: [['worker', operatorId], 'workers'],
    refreshAlways: true,
  } satisfies Partial<WriteOptions<unknown, unknown>>;
  const access = useConfirmedWrite({
    ...shared,
    send: (change: WorkerModulesChange) => changeWorkerModules(operatorId, change),
    done: 'Modules updated.',
    closes: 'pressed',
  });
  const position = useWrite({
    ...shared,
    send: (change: Parameters<typeof changeWorkerPosition>[1]) =>
      changeWorkerPosition(operatorId, change),
    done: 'Position updated.',
  });
  const areas = useWrite({
    ...shared,
    send: (change: WorkerAreasChange) => changeWorkerAreas(operatorId, change),
    done: 'Areas updated.',
  });
  const status = useConfirmedWrite({
    ...shared,
    send: ({ action, reason, expectedVersion }: StatusChange) =>
      setWorkerStatus(operatorId, action, reason, expectedVersion),
    done: (answer) => `Account is now ${workerStatusLabel(answer.status)}.`,
  });
  const busy = access.busy || position.busy || areas.busy || status.busy;
  return { access, position, areas, status, busy };
}

export type WorkerWrites = ReturnType<typeof useWorkerWrites>;
