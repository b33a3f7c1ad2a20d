import { Button, Card, Section, TextInput } from '@vemora/ui';
import {
  type PlacementEligibility,
  setPlacementEligibility,
} from '../../../api/promotions/paidPlacements';
import { pieces } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { placementEligibility } from '../queries';

/** Which products can't be placed. */
export function Eligibility() {
  const rules = useRead(placementEligibility);
  return (
    <Card>
      <Section
        title="Eligibility rules"
        description="Live placements that stop meeting these rules end on the next check (within a minute)."
      >
        {/* The form replaces all of the stored rules, so it waits for them. */}
        <DeskRead of={rules} compact errorTitle="Could not load the eligibility rules.">
          {(stored) => <EligibilityForm of={stored} />}
        </DeskRead>
      </Section>
    </Card>
  );
}

function EligibilityForm({ of: rules }: { of: PlacementEligibility | null }) {
  const form = useForm(
    {
      excluded: (rules?.excluded_category_ids ?? []).join(', '),
      photo: rules?.require_photo ?? false,
    },
    { kinds: { excluded: pieces } },
  );
  const { photo } = form.values;
  const save = useWrite({
    form,
    restsOn: asSeen(placementEligibility, (stored) => stored),
    send: (_, { still }) =>
      setPlacementEligibility(
        { excludedCategoryIds: form.toSend('excluded', []), requirePhoto: photo },
        still,
      ),
    done: 'The rules are saved.',
    refresh: ['placement-eligibility'],
  });
  return (
    <SendForm
      of={save}
      label="Save rules"
      beside={
        <Button variant="secondary" onPress={form.toggle('photo').onToggle}>
          {`Photo required: ${photo ? 'yes' : 'no'}`}
        </Button>
      }
    >
      <TextInput
        label="Excluded category ids (comma-separated)"
        autoCapitalize="none"
        {...form.field('excluded')}
      />
    </SendForm>
  );
}
