import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Stack } from '@vemora/ui';
import { type AdSwitch, setAdSwitch } from '../../api/advertising/advertising';
import { useReason } from '../../desk-kit/decide/useReason';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { adDesk } from './queries';
import { ReasonCard } from './ReasonCard';
import { RecordList } from './RecordList';
import { useRecordWrite } from './useRecordWrite';

const ABOUT =
  'A switch that is off means no advertising of that kind is served and nothing of that kind is charged. It never affects organic search, browsing, Vemora AI, ordering or checkout. Every change is recorded with your reason.';

/** Turns advertising on and off, as a whole and by its kinds. */
export function Switches() {
  const switches = useQuery({ ...adDesk, select: (desk) => desk.switches });
  const reason = useReason(1);
  const change = useRecordWrite({
    send: ({ id, enabled }: { id: string; enabled: boolean }) =>
      setAdSwitch(id, { enabled, reason: reason.typed }),
    refresh: ['ads-desk'],
  });
  return (
    <Stack>
      <ReasonCard of={reason}>{ABOUT}</ReasonCard>
      <RecordList
        of={switches}
        errorTitle="Could not load the switches."
        none="No switches."
        idOf={({ key }) => key}
        write={change}
      >
        {({ key, enabled, set, note }: AdSwitch) => (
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
                disabled={!reason.enough || change.busy}
                onPress={() => change.run({ id: key, enabled: !enabled })}
              >
                {enabled ? 'Turn off' : 'Turn on'}
              </Button>
            }
          />
        )}
      </RecordList>
    </Stack>
  );
}
