import type { IconName } from '@vemora/ui';
import { formatDateTime } from '@vemora/ui';
import type { MyWork, MyWorkItem } from '../../api/myWork';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { joined } from '../../desk-kit/words';
import { type HomeTask, nextHomeTask } from '../home/homeTasks';

const DESK_ICONS: Record<string, IconName> = {
  FULFILMENT: 'package',
  SUPPORT: 'headset',
  DISPUTES: 'scale',
  RISK: 'shield-alert',
  RECRUITMENT: 'user-check',
  DELIVERY_HELP: 'truck',
};

export interface WorkTask extends HomeTask {
  key: string;
  /** What the task is about, and by when it must be done. */
  about: string;
  icon?: IconName;
}

function aboutOf({ title, due_at }: MyWorkItem, late: boolean): string {
  const due = due_at ? `Due ${formatDateTime(due_at)}` : undefined;
  return joined(title, late ? 'Late' : due);
}

/** The entries that the worker can open as tasks, in the service's order. */
export function workTasks(
  { items, generated_at }: MyWork,
  me: WorkforceProfile | undefined,
): WorkTask[] {
  // Lateness follows the service's clock, not the device's.
  const now = Date.parse(generated_at ?? '');
  return items.flatMap((item) => {
    const task = nextHomeTask([item], me, now);
    if (!task) return [];
    return {
      ...task,
      key: `${item.desk} ${item.id}`,
      about: aboutOf(item, task.overdue),
      icon: DESK_ICONS[item.desk],
    };
  });
}
