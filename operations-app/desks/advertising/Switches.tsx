import { Badge, Button, Stack, TextInput } from '@vemora/ui';
import { setAdSwitch } from '../../api/advertising/advertising';
import { needed } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { useWrite } from '../../desk-kit/write/useWrite';
import { LinesCard } from './LinesCard';
import { adDesk } from './queries';

const ABOUT =
  'A switch that is off means no advertising of that kind is served and nothing of that kind is charged. It never affects organic search, browsing, Vemora AI, ordering or checkout. Every change is recorded with your reason.';

/** Turns advertising on and off, as a whole and by its kinds. */
export function Switches() {
  const switches = useRead({ ...adDesk, select: (desk) => desk.switches });
  // It stays: one reason mostly holds for several of them.
  const reason = useForm({ reason: '' }, { kinds: { reason: needed() } });
  const change = useWrite({
    form: reason,
    of: ({ id }) => ({ id, name: id }),
    send: ({ id, enabled }: { id: string; enabled: boolean }) =>
      setAdSwitch(id, { enabled, reason: reason.values.reason }),
    done: (_, { enabled }) => (enabled ? 'Turned on.' : 'Turned off.'),
    refresh: ['ads-desk'],
  });
  return (
    <Stack>
      <LinesCard lines={[{ remark: ABOUT }]}>
        <TextInput label="Reason for the change" {...reason.field('reason')} />
      </LinesCard>
      <DeskRead of={switches} compact errorTitle="Could not load the switches.">
        {(listed) => (
          <RecordList of={listed} rowKey="key" empty={{ title: 'No switches.' }}>
            {({ key, enabled, set, note }) => (
              <ListEntry>
                <RecordLine
                  title={key}
                  mark={
                    <>
                      <Badge tone={enabled ? 'healthy' : 'neutral'}>{enabled ? 'On' : 'Off'}</Badge>
                      {!set && <Badge>Never set (off)</Badge>}
                    </>
                  }
                  lines={[note]}
                  actions={
                    <Button
                      size="sm"
                      variant="secondary"
                      disabled={!reason.complete || change.busy}
                      onPress={() => change.run({ id: key, enabled: !enabled })}
                    >
                      {enabled ? 'Turn off' : 'Turn on'}
                    </Button>
                  }
                />
                <Outcome of={change} about={key} />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
