import { Button, Stack } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type BaselineRestore, restoreBaselinePolicy } from '../../../api/shipping/shippingPolicy';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { policyAsSeen } from './policyAsSeen';

interface Props extends Required<BaselineRestore> {
  onRestored: () => void;
}

/** Puts the platform's own policy of a category back. */
export function RestoreBaselineButton({ categoryId, cityId, reason, onRestored }: Props) {
  const restore = useWrite({
    of: { id: categoryId, name: categoryId },
    restsOn: policyAsSeen(categoryId),
    send: (_, { still }) =>
      restoreBaselinePolicy({ categoryId, cityId: cityId || undefined, reason }, still),
    done: savedOrSubmitted(),
    refresh: ['shipping-policy', 'shipping-defaults-coverage'],
  });
  return (
    <Stack gap={3}>
      <Button
        variant="secondary"
        size="sm"
        disabled={restore.busy || !isLongEnough(reason, 5)}
        onPress={async () => {
          if (await restore.run()) onRestored();
        }}
        style={styles.button}
      >
        Restore Vemora baseline for this category
      </Button>
      <Outcome of={restore} tone="success" />
    </Stack>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-start' } });
