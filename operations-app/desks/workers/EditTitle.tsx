import { Button, TextInput } from '@vemora/ui';
import type { TitleBundleList } from '../../api/workers/workforce';
import { atLeast } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { asSeen } from '../../desk-kit/write/asSeen';
import type { Write } from '../../desk-kit/write/useWrite';
import { ModuleChips } from './fields/ModuleChips';
import { moduleLabels, titleModuleOptions } from './placement';
import { titleBundles } from './queries';

type TitleBundle = TitleBundleList['titles'][number];

export interface TitleChange extends TitleBundle {
  reason: string;
}

interface Props {
  of: TitleBundle;
  /** One for all titles. */
  write: Write<unknown, TitleChange>;
  /** The edit is over. */
  onDone: () => void;
}

/** Changes what one job title comes with. */
export function EditTitle({ of: { title, modules: stored }, write, onDone }: Props) {
  const held = useActionsHeld();
  const form = useForm(
    { modules: stored, reason: '' },
    { of: title, kinds: { reason: atLeast(3) }, once: ['reason'] },
  );
  const save = write.with({
    form,
    restsOn: asSeen(titleBundles, ({ titles }) => ({
      // In words, so that a colleague's change is told as such.
      modules: moduleLabels(titles.find((one) => one.title === title)?.modules ?? []),
    })),
  });
  return (
    <SendForm
      of={save}
      label="Save"
      ready={!held}
      onSend={async () => (await save.run({ title, ...form.values })) && onDone()}
      beside={
        <Button variant="secondary" onPress={onDone}>
          Cancel
        </Button>
      }
    >
      <ModuleChips options={titleModuleOptions(title)} {...form.choice('modules')} />
      <TextInput label="Reason (recorded)" {...form.field('reason')} />
    </SendForm>
  );
}
