import { Button, Card, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type DeliveryRate,
  endAssignedCityRate,
  endDeliveryRate,
} from '../../../api/pricing/deliveryRates';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { type PricedCity, ratesToChange } from '../queries';
import { rateName, rateWords } from './rateWords';

const ABOUT =
  "From now on, deliveries it priced are refused until a new rate is set (no other channel's rate is used instead). Placed orders keep their price. A city rate waits for the City Manager's approval.";

interface Props {
  of: DeliveryRate;
  city: PricedCity;
  onClose: () => void;
}

/** Ends a rate without another in its place. */
export function EndRate({ of: rate, city, onClose }: Props) {
  const { delivery_rate_id: id } = rate;
  const form = useForm(
    { reason: '' },
    { of: { id, name: rateName(rate) }, kinds: { reason: atLeast(5) }, once: true },
  );
  const end = useWrite({
    form,
    done: savedOrSubmitted({
      saved: 'The rate has ended.',
      submitted: 'Pending approval. The current rate remains in force.',
    }),
    restsOn: asSeen(ratesToChange(city), ({ rates }) =>
      rates.find(({ delivery_rate_id }) => delivery_rate_id === id),
    ),
    send: (_, { still }) =>
      (city.assigned ? endAssignedCityRate : endDeliveryRate)(id, form.toSend('reason'), still),
    refresh: ['delivery-rates', 'delivery-rate-coverage', 'city-changes'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="End this rate without a replacement" description={ABOUT}>
        <ThemedText>{rateWords(rate)}</ThemedText>
        <SendForm
          of={end}
          label="End rate"
          onSend={async () => {
            const ended = await end.run();
            if (ended) onClose();
            return ended;
          }}
          beside={
            <Button variant="secondary" disabled={end.busy} onPress={onClose}>
              Cancel
            </Button>
          }
        >
          {/* The list above may be long: the focus brings the form into sight. */}
          <TextInput label="Reason" autoFocus {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
