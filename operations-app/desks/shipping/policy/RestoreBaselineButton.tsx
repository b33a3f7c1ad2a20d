import { Button, Row } from '@vemora/ui';
import { restoreBaselinePolicy } from '../../../api/shipping/shippingPolicy';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import type { Form } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { policyAsSeen } from './policyAsSeen';

interface Props {
  categoryId: string;
  grounds: Form<{ cityId: string; reason: string }, object>;
}

/** Puts the platform's own policy of a category back. */
export function RestoreBaselineButton({ categoryId, grounds }: Props) {
  const { cityId, reason } = grounds.values;
  const restore = useWrite({
    form: asAtPress(grounds),
    of: { id: categoryId, name: categoryId },
    restsOn: policyAsSeen(categoryId),
    send: (_, { still }) =>
      restoreBaselinePolicy({ categoryId, cityId: cityId || undefined, reason }, still),
    done: savedOrSubmitted(),
    refresh: ['shipping-policy', 'shipping-defaults-coverage'],
  });
  return (
    <Row wrap gap={2}>
      <Button
        variant="secondary"
        size="sm"
        disabled={restore.busy || !isLongEnough(reason, 5)}
        onPress={() => restore.run()}
      >
        Restore Vemora baseline for this category
      </Button>
      <Outcome of={restore} tone="success" />
    </Row>
  );
}
