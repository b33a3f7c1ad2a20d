import { useQuery } from '@tanstack/react-query';
import { Card, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type AddressProximityPolicy,
  setAddressProximityPolicy,
} from '../../api/addresses/addresses';
import { decimal } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useWrite } from '../../desk-kit/write/useWrite';
import { proximityPolicies } from './queries';

const RULE =
  'A delivery within this distance of the saved pin confirms the address; one beyond it sends the address here for review.';

function distanceWords(policies: readonly AddressProximityPolicy[]): string {
  const inForce = policies.find(({ effective_to }) => !effective_to);
  const distance = inForce
    ? `${inForce.threshold_meters} m`
    : '100 m (default - no policy saved yet)';
  return `Current: ${distance}. ${RULE}`;
}

/** How far from its pin a delivery may happen before somebody checks the address. */
export function ThresholdPanel() {
  const policies = useQuery(proximityPolicies);
  const form = useForm({ threshold: '' }, { kinds: { threshold: decimal } });
  const metres = form.readable ? form.read('threshold') : undefined;
  const save = useWrite({
    send: setAddressProximityPolicy,
    failed: 'Could not save.',
    refresh: ['address-proximity-policy'],
  });
  const send = async () => {
    if (metres !== undefined && (await save.run(metres))) form.reset();
  };
  return (
    <Card>
      <Section title="Allowed distance from place">
        <DeskRead of={policies} compact errorTitle="Could not load the allowed distance.">
          {(versions) => (
            <ThemedText variant="bodySmall" tone="muted">
              {distanceWords(versions)}
            </ThemedText>
          )}
        </DeskRead>
        <SendForm
          of={save}
          label="Save new version"
          variant="secondary"
          ready={metres !== undefined}
          onSend={send}
        >
          <TextInput
            label="Threshold (meters, 10-5000)"
            editable={!save.busy}
            {...form.field('threshold')}
            keyboardType="number-pad"
          />
        </SendForm>
      </Section>
    </Card>
  );
}
