import { Card, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type AddressProximityPolicy,
  setAddressProximityPolicy,
} from '../../api/addresses/addresses';
import { decimal, needed } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';
import { proximityPolicies } from './queries';

const inForceOf = (policies: readonly AddressProximityPolicy[]) =>
  policies.find(({ effective_to }) => !effective_to);

function inForceWords(policies: readonly AddressProximityPolicy[]): string {
  const inForce = inForceOf(policies);
  return inForce ? `${inForce.threshold_meters} m` : '100 m (default - no policy saved yet)';
}

const Distance = ({ children }: { children: string }) => (
  <ThemedText variant="bodySmall" tone="muted">
    {`Current: ${children}. A delivery within this distance of the saved pin confirms the address; one beyond it sends the address here for review.`}
  </ThemedText>
);

/** How far from its pin a delivery may happen before somebody checks the address. */
export function ThresholdPanel() {
  const policies = useRead(proximityPolicies);
  const form = useForm({ threshold: '' }, { kinds: { threshold: needed(decimal) }, once: true });
  const save = useWrite({
    form,
    done: 'The new distance is in force.',
    restsOn: asSeen(proximityPolicies, inForceOf),
    send: (_, { still }) => setAddressProximityPolicy(form.toSend('threshold'), still),
    failed: 'Could not save.',
    refresh: ['address-proximity-policy'],
  });
  return (
    <Card>
      <Section title="Allowed distance from place">
        <DeskRead
          of={policies}
          compact
          errorTitle="Could not load the allowed distance."
          skeleton={<Distance>…</Distance>}
        >
          {(versions) => <Distance>{inForceWords(versions)}</Distance>}
        </DeskRead>
        <SendForm of={save} label="Save new version" variant="secondary">
          <TextInput
            label="Threshold (meters, 10-5000)"
            {...form.field('threshold')}
            keyboardType="number-pad"
          />
        </SendForm>
      </Section>
    </Card>
  );
}
