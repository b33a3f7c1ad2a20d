import { Button, Row } from '@vemora/ui';
import { restoreBaselinePolicy } from '../../../api/shipping/shippingPolicy';
import type { Form } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { policyAsSeen } from './policyAsSeen';

interface Props {
  categoryId: string;
  grounds: Form<{ cityId: string; reason: string }, object>;
  /** A policy is being written for the same category. */
  isEdited: boolean;
}

/** Puts the platform's own policy of a category back. */
export function RestoreBaselineButton({ categoryId, grounds, isEdited }: Props) {
  const { cityId, reason } = grounds.values;
  const restore = useWrite({
    form: grounds,
    restsOn: policyAsSeen(categoryId),
    send: (_, { still }) =>
      restoreBaselinePolicy({ categoryId, cityId: cityId || undefined, reason }, still),
    done: savedOrSubmitted({ saved: 'The baseline is in force again.' }),
    refresh: ['shipping-policy', 'shipping-defaults-coverage'],
  });
  return (
    <Row wrap gap={2}>
      <Button
        variant="secondary"
        size="sm"
        disabled={restore.busy || isEdited || !isLongEnough(reason, 5)}
        onPress={() => restore.run()}
      >
        Restore Vemora baseline for this category
      </Button>
      {isEdited && <Note>Save the policy above first, or set it back.</Note>}
      <Outcome of={restore} tone="success" />
    </Row>
  );
}
