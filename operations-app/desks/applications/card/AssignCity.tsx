import { useQuery } from '@tanstack/react-query';
import { Button, Row, Select } from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import { setApplicationCity } from '../../../api/applications/applications';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { applicationCities } from '../queries';
import type { ApplicationReview } from './useApplicationReview';

/** Puts an application under the workers of a city. */
export function AssignCity({ of: { application, busy, act } }: { of: ApplicationReview }) {
  const { lead_id, city_id } = application;
  const cities = useQuery(applicationCities);
  const [chosen, setChosen] = useState('');
  const isUnsaved = chosen !== '' && chosen !== city_id;
  // While they are read the row is there already, so that nothing below it jumps.
  if (!cities.isLoading && !cities.data?.length) return null;
  return (
    <Row wrap gap={2}>
      <View style={{ flexBasis: 220 }}>
        <Select
          label={city_id ? 'Change city' : 'Set city'}
          options={[
            { value: '', label: 'Choose…' },
            ...(cities.data ?? []).map((city) => ({ value: city.city_id, label: city.name })),
          ]}
          value={chosen}
          onValueChange={(cityId) => {
            act.clear();
            setChosen(cityId);
          }}
        />
      </View>
      <Button
        variant="secondary"
        style={{ alignSelf: 'flex-end' }}
        disabled={!isUnsaved || busy}
        onPress={() =>
          act.run({
            about: 'city',
            goesInAnyCase: true,
            send: () => setApplicationCity(lead_id, chosen),
            done: 'The city is saved.',
          })
        }
      >
        Save city
      </Button>
      {isUnsaved && !busy && <Note>Not saved yet.</Note>}
      <Outcome of={act} about="city" />
    </Row>
  );
}
