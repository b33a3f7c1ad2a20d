import { Button, TextInput } from '@vemora/ui';
import { workLabel } from '../../api/vocabulary';
import { setTitleBundle, type TitleBundleList } from '../../api/workers/workforce';
import { atLeast } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { refusedOr } from '../../desk-kit/outcome/failureWords';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';
import { ModuleChips } from './fields/ModuleChips';
import { moduleLabels, titleModuleOptions } from './placement';
import { titleBundles } from './queries';

interface Props {
  of: TitleBundleList['titles'][number];
  /** The edit is over. */
  onDone: () => void;
}

/** Changes what one job title comes with. */
export function EditTitle({ of: { title, modules: stored }, onDone }: Props) {
  const held = useActionsHeld();
  const form = useForm(
    { modules: stored, reason: '' },
    { of: title, kinds: { reason: atLeast(3) }, once: ['reason'] },
  );
  const { modules, reason } = form.values;
  const save = useWrite({
    form,
    restsOn: asSeen(titleBundles, ({ titles }) => ({
      // In words, so that a colleague's change is told as such.
      modules: moduleLabels(titles.find((one) => one.title === title)?.modules ?? []),
    })),
    send: async (_, { still }) => {
      await setTitleBundle(title, { modules, reason }, still);
      return modules.length;
    },
    done: (count) =>
      `${workLabel(title)} now comes with ${count} ${count === 1 ? 'module' : 'modules'}.`,
    failed: refusedOr('The modules were not saved.'),
    refresh: ['title-bundles', 'workforce-me'],
  });
  return (
    <SendForm
      of={save}
      label="Save"
      ready={!held}
      onSend={async () => (await save.run()) && onDone()}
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
