import { Button, Card, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { StillSo } from '../../api/request';
import { type WorkerTitle, workLabel } from '../../api/vocabulary';
import { setTitleBundle } from '../../api/workers/workforce';
import { refusedOr } from '../../desk-kit/outcome/failureWords';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { countOf } from '../../desk-kit/words';
import { type Sending, useWrite } from '../../desk-kit/write/useWrite';
import { EditTitle, type TitleChange } from './EditTitle';
import { moduleLabels } from './placement';
import { titleBundles } from './queries';

const FOR_ALL = 'The modules each title comes with.';

/** What each job title comes with when somebody is appointed. */
export function TitleModules() {
  const bundles = useRead(titleBundles);
  const [edited, setEdited] = useState<WorkerTitle>();
  const save = useWrite({
    of: ({ title }) => ({ id: title, name: workLabel(title) }),
    send: ({ title, ...change }: TitleChange, { still }: Sending<StillSo>) =>
      setTitleBundle(title, change, still),
    done: (_, { title, modules: { length } }) =>
      `${workLabel(title)} now comes with ${countOf(length, 'module')}.`,
    failed: refusedOr('The modules were not saved.'),
    refresh: ['title-bundles', 'workforce-me'],
  });
  const canEdit = bundles.data?.canEdit === true;
  return (
    <Stack>
      {!bundles.isError && (
        <ThemedText tone="muted">
          {canEdit
            ? `${FOR_ALL} They are ticked when someone is appointed and can still be changed for that worker.`
            : `${FOR_ALL} Only the CEO changes them.`}
        </ThemedText>
      )}
      <DeskRead of={bundles} compact skeletonRows={0} errorTitle="Couldn't load the titles">
        {({ titles }) => (
          <Stack gap={3}>
            {titles.map((one) => {
              const editing = canEdit && one.title === edited;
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
                          onPress={() => {
                            save.clear();
                            setEdited(one.title);
                          }}
                        >
                          Edit
                        </Button>
                      )
                    }
                  >
                    {editing ? (
                      <EditTitle
                        of={one}
                        write={save}
                        onDone={() => setEdited((now) => (now === one.title ? undefined : now))}
                      />
                    ) : (
                      <>
                        <ThemedText tone="muted">
                          {moduleLabels(one.modules, ' · ') || 'No modules'}
                        </ThemedText>
                        <Outcome of={save} about={one.title} />
                      </>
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
