import { Badge, Button, Stack, TextInput, ThemedText } from '@vemora/ui';
import { setAdPlacementActive } from '../../api/advertising/advertising';
import { needed } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { Note } from '../../desk-kit/layout/Note';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { useWrite } from '../../desk-kit/write/useWrite';
import { limitWords } from './adWords';
import { LinesCard } from './LinesCard';
import { adDesk } from './queries';

const ABOUT =
  'Every placement names the app and the screen it is on, so Vemora can never sell advertising space for a screen that does not exist. A placement that is off stops serving at once; a live campaign keeps its other placements.';

/** Puts each placement on sale, or takes it off. */
export function Inventory() {
  const placements = useRead({ ...adDesk, select: (desk) => desk.placements });
  // It stays: one reason mostly holds for several of them.
  const reason = useForm({ reason: '' }, { kinds: { reason: needed() } });
  const change = useWrite({
    form: reason,
    of: ({ id }) => ({ id, name: id }),
    send: ({ id, active }: { id: string; active: boolean }) =>
      setAdPlacementActive(id, { active, reason: reason.values.reason }),
    done: (_, { active }) => (active ? 'It is on sale.' : 'It is off sale.'),
    refresh: ['ads-desk'],
  });
  return (
    <Stack>
      <LinesCard lines={[{ remark: ABOUT }]}>
        <TextInput label="Reason for the change" {...reason.field('reason')} />
      </LinesCard>
      <DeskRead of={placements} compact errorTitle="Could not load the placements.">
        {(listed) => (
          <RecordList of={listed} rowKey="placementCode" empty={{ title: 'No placements.' }}>
            {(placement) => (
              <ListEntry>
                <Stack gap={1}>
                  <RecordLine
                    title={placement.placementCode}
                    mark={
                      <>
                        <Badge tone={placement.active ? 'healthy' : 'neutral'}>
                          {placement.active ? 'On sale' : 'Not on sale'}
                        </Badge>
                        <Badge>{placement.verticalLabel}</Badge>
                        <Badge>{placement.placementType}</Badge>
                      </>
                    }
                    actions={
                      <Button
                        size="sm"
                        variant="secondary"
                        disabled={!reason.complete || change.busy}
                        onPress={() =>
                          change.run({ id: placement.placementCode, active: !placement.active })
                        }
                      >
                        {placement.active ? 'Take off sale' : 'Put on sale'}
                      </Button>
                    }
                  >
                    <ThemedText variant="bodySmall">{placement.where}</ThemedText>
                  </RecordLine>
                  {/* Below the button too, or a phone has hardly room for them. */}
                  <Note>{limitWords(placement)}</Note>
                  <Note>{`Views: ${placement.impressionMeasurement}`}</Note>
                  <Note>{`Taps: ${placement.clickMeasurement}`}</Note>
                </Stack>
                <Outcome of={change} about={placement.placementCode} />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
