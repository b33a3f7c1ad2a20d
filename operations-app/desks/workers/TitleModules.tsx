import { useQuery } from '@tanstack/react-query';
import { Button, Card, InlineAlert, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { type OperationsModule, type WorkerTitle, workLabel } from '../../api/vocabulary';
import { getTitleBundles, setTitleBundle, type TitleBundleList } from '../../api/workers/workforce';
import { useForm } from '../../desk-kit/form/useForm';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { isLongEnough } from '../../desk-kit/typedValues';
import { refusedOr } from '../../desk-kit/write/failureWords';
import { Outcome } from '../../desk-kit/write/Outcome';
import { changedOr, useFreshCheck } from '../../desk-kit/write/useFreshCheck';
import { useWrite } from '../../desk-kit/write/useWrite';
import { ModuleChips } from './fields/ModuleChips';
import { moduleLabels, titleModuleOptions } from './placement';
import { titleBundles } from './queries';

const FOR_ALL = 'The modules each title comes with.';

type TitleBundle = TitleBundleList['titles'][number];

/** What each job title comes with when somebody is appointed. */
export function TitleModules() {
  const bundles = useQuery(titleBundles);
  const held = useActionsHeld();
  const edit = useForm({
    title: '' as WorkerTitle | '',
    modules: [] as OperationsModule[],
    /** What the title came with when the edit began. */
    before: [] as OperationsModule[],
    reason: '',
  });
  const { modules, before, reason } = edit.values;
  const checkFresh = useFreshCheck();
  const save = useWrite({
    send: async ({ title, modules: seen }: TitleBundle) => {
      await checkFresh({
        read: titleBundles,
        readNow: getTitleBundles,
        see: ({ titles }) => titles.find((one) => one.title === title)?.modules,
        seen,
        changed: 'Not saved: somebody else has changed what this title comes with.',
      });
      await setTitleBundle(title, { modules, reason });
      return modules.length;
    },
    done: (count, { title }) =>
      `${workLabel(title)} now comes with ${count} ${count === 1 ? 'module' : 'modules'}.`,
    failed: changedOr(refusedOr('The modules were not saved.')),
    refresh: ['title-bundles', 'workforce-me'],
  });
  const canEdit = bundles.data?.canEdit === true;
  return (
    <Stack>
      {!edit.values.title && <Outcome of={save} />}
      {!bundles.isError && (
        <ThemedText tone="muted">
          {canEdit
            ? `${FOR_ALL} They are ticked when someone is appointed and can still be changed for that worker.`
            : `${FOR_ALL} Only the CEO changes them.`}
        </ThemedText>
      )}
      <DeskRead
        of={bundles}
        compact
        afterFailure="goes"
        skeletonRows={0}
        errorTitle="Couldn't load the titles"
      >
        {({ titles }) => (
          <Stack gap={3}>
            {titles.map((one) => {
              const editing = canEdit && one.title === edit.values.title;
              return (
                <Card key={one.title}>
                  <Section
                    title={workLabel(one.title)}
                    actions={
                      canEdit &&
                      !editing && (
                        <Button
                          variant="secondary"
                          size="sm"
                          icon="edit"
                          accessibilityLabel={`Edit ${workLabel(one.title)}`}
                          disabled={save.busy}
                          onPress={() => {
                            edit.set({ ...one, before: one.modules, reason: '' });
                            save.clear();
                          }}
                        >
                          Edit
                        </Button>
                      )
                    }
                  >
                    {editing ? (
                      <>
                        {!save.busy && moduleLabels(before) !== moduleLabels(one.modules) && (
                          <InlineAlert tone="warning">
                            {`This title now comes with: ${moduleLabels(one.modules) || 'no modules'}. Saving replaces that.`}
                          </InlineAlert>
                        )}
                        <ModuleChips
                          value={modules}
                          options={titleModuleOptions(one.title)}
                          onChange={(next) => edit.set({ modules: next })}
                        />
                        <TextInput label="Reason (recorded)" {...edit.field('reason')} />
                        <Row wrap gap={2}>
                          <Button
                            disabled={!isLongEnough(reason, 3) || save.busy || held}
                            onPress={async () => {
                              if (await save.run(one)) edit.reset();
                            }}
                          >
                            Save
                          </Button>
                          <Button variant="secondary" onPress={edit.reset}>
                            Cancel
                          </Button>
                        </Row>
                        <Outcome of={save} />
                      </>
                    ) : (
                      <ThemedText tone="muted">
                        {moduleLabels(one.modules, ' · ') || 'No modules'}
                      </ThemedText>
                    )}
                  </Section>
                </Card>
              );
            })}
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}
