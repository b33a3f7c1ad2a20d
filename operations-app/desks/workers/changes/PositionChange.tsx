import { Button, Row, Section, Select } from '@vemora/ui';
import { workLabel } from '../../../api/vocabulary';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { CountryField } from '../fields/CountryField';
import { PlacementFields } from '../fields/PlacementFields';
import { hasTitle, isPlaced, placementLevel, postOf, titleOptions } from '../placement';
import { usePlaces } from '../usePlaces';
import type { ChangeProps } from './changeForm';

/** The worker's job, place and manager. */
export function PositionChange({
  record,
  me,
  form,
  ready,
  stamp,
  writes: { position },
}: ChangeProps) {
  const { settled, cities } = usePlaces(me);
  const { values } = form;
  const save = () => {
    if (!hasTitle(values)) return;
    const reportsToOperatorId = values.reportsTo || me.operatorId;
    position.run({ ...postOf(values), reportsToOperatorId, ...stamp });
  };
  return (
    <Section title="Job and location">
      <Select
        label="Title"
        options={titleOptions('position', me)}
        // Who holds a title that can't be given here keeps it until another one is chosen.
        placeholder={values.title ? workLabel(values.title) : undefined}
        {...form.choice('title')}
      />
      <PlacementFields
        me={me}
        form={form}
        cityOptions={cities}
        excludeOperatorId={record.operatorId}
      />
      {placementLevel(values.title, values.level) === 'COUNTRY' && (
        <CountryField me={me} {...form.choice('countryId')} />
      )}
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          disabled={!ready || !settled || !isPlaced(values)}
          onPress={save}
        >
          Save position
        </Button>
        <Outcome of={position} untilTyped />
      </Row>
    </Section>
  );
}
