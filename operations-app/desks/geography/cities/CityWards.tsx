import { Button, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { createWard } from '../../../api/geography/geography';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { newOne } from '../../../desk-kit/typing/recordOf';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { cityWards } from '../queries';

interface Props {
  cityId: string;
  cityName: string;
}

/** The wards of a city, and new ones. They are read only while they show. */
export function CityWards(props: Props) {
  const [open, setOpen] = useState(false);
  return open ? (
    <Wards {...props} onClose={() => setOpen(false)} />
  ) : (
    <Button variant="secondary" size="sm" onPress={() => setOpen(true)}>
      Wards
    </Button>
  );
}

function Wards({ cityId, cityName, onClose }: Props & { onClose: () => void }) {
  const form = useForm(
    { name: '' },
    { of: cityId, kinds: { name: needed() }, once: true, inARow: true },
  );
  const held = useActionsHeld();
  const { linkOnTop } = useAppNavigation();
  const wards = useRead(cityWards(cityId));
  const add = useWrite({
    form,
    of: () => newOne(form.read('name')),
    done: 'The ward is added.',
    send: () => createWard(cityId, form.toSend('name')),
    failed: 'Could not add the ward.',
    refresh: [['city-wards', cityId], 'geo-zones', 'geography-overview', 'city-readiness'],
  });
  return (
    <Stack gap={3} style={{ width: '100%' }}>
      <DeskRead
        of={wards}
        compact
        errorTitle="Could not load wards."
        skeleton={<ThemedText>Loading wards…</ThemedText>}
      >
        {(list) => (
          <ThemedText>
            {list.length
              ? `${list.length} ${list.length === 1 ? 'ward' : 'wards'}: ${list.map((ward) => ward.name).join(', ')}`
              : `${cityName} has no wards yet.`}
          </ThemedText>
        )}
      </DeskRead>
      <SendForm
        of={add}
        label="Add ward"
        ready={!held && wards.data !== undefined && !wards.isError}
        beside={
          <Button
            variant="secondary"
            disabled={add.busy}
            onPress={() => {
              add.clear();
              onClose();
            }}
          >
            Close
          </Button>
        }
      >
        <TextInput
          label={`New ward in ${cityName}`}
          placeholder="Central Division"
          helperText="Draw each ward's boundary in the Zones tab."
          maxLength={60}
          {...form.field('name')}
        />
      </SendForm>
      <Row>
        <Button variant="secondary" size="sm" {...linkOnTop('Geography', { tab: 'zones', cityId })}>
          Wards & delivery areas
        </Button>
      </Row>
    </Stack>
  );
}
