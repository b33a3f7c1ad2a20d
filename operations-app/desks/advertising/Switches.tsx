import { Badge, Button, Stack } from '@vemora/ui';
import { setAdSwitch } from '../../api/advertising/advertising';
import { DecisionDialog } from '../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../desk-kit/decide/useConfirmedWrite';
import { useReason } from '../../desk-kit/decide/useReason';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { LinesCard } from './LinesCard';
import { adDesk } from './queries';

const ABOUT =
  'A switch that is off means no advertising of that kind is served and nothing of that kind is charged. It never affects organic search, browsing, Vemora AI, ordering or checkout. Every change is recorded with your reason.';

/** Turns advertising on and off, as a whole and by its kinds. */
export function Switches() {
  const switches = useRead({ ...adDesk, select: (desk) => desk.switches });
  const reason = useReason(1);
  const change = useConfirmedWrite({
    of: ({ id }) => ({ id, name: id }),
    send: ({ id, enabled }: { id: string; enabled: boolean }) =>
      setAdSwitch(id, { enabled, reason: reason.typed }),
    done: (_, { enabled }) => (enabled ? 'Turned on.' : 'Turned off.'),
    refresh: ['ads-desk'],
  });
  return (
    <Stack>
      <LinesCard lines={[{ remark: ABOUT }]} />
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
                      disabled={change.busy}
                      onPress={() => change.open({ id: key, enabled: !enabled })}
                    >
                      {enabled ? 'Turn off' : 'Turn on'}
                    </Button>
                  }
                />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={change}
        words={({ id, enabled }) => ({
          title: enabled ? 'Turn this on?' : 'Turn this off?',
          about: id,
        })}
        reason={reason}
        reasonLabel="Reason for the change"
      />
    </Stack>
  );
}
