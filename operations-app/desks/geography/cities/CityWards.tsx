import { useQuery } from '@tanstack/react-query';
import { Button, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { createWard } from '../../../api/geography/geography';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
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
  const [name, setName] = useState('');
  const held = useActionsHeld();
  const wards = useQuery(cityWards(cityId));
  const add = useWrite({
    send: () => createWard(cityId, name.trim()),
    failed: 'Could not add the ward.',
    refresh: [['city-wards', cityId], 'geo-zones', 'geography-overview', 'city-readiness'],
  });
  return (
    <Stack gap={3} style={{ width: '100%' }}>
      <DeskRead
        of={wards}
        afterFailure="goes"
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
        ready={name.trim() !== '' && !held && !wards.isError && !wards.isFetching}
        onSend={async () => {
          // The next name may have been begun meanwhile.
          if (await add.run()) setName((now) => (now === name ? '' : now));
        }}
        beside={
          <Button variant="secondary" disabled={add.busy} onPress={onClose}>
            Close
          </Button>
        }
      >
        <TextInput
          label={`New ward in ${cityName}`}
          placeholder="Central Division"
          helperText="Draw each ward's boundary in the Zones tab."
          maxLength={60}
          value={name}
          onChangeText={setName}
        />
      </SendForm>
    </Stack>
  );
}
