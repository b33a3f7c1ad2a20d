import { Button, Stack } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type BaselineRestore, restoreBaselinePolicy } from '../../../api/shipping/shippingPolicy';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';

interface Props extends Required<BaselineRestore> {
  /** Tells the outcome on when another category is chosen. */
  keepAt: OutcomePlace;
}

/** Puts the platform's own policy of a category back. */
export function RestoreBaselineButton({ categoryId, cityId, reason, keepAt }: Props) {
  const restore = useWrite({
    send: () => restoreBaselinePolicy({ categoryId, cityId: cityId || undefined, reason }),
    done: savedOrSubmitted(),
    refresh: ['shipping-policy', 'shipping-defaults-coverage'],
    keepAt,
  });
  return (
    <Stack gap={3}>
      <Button
        variant="secondary"
        size="sm"
        disabled={restore.busy || !isLongEnough(reason, 5)}
        onPress={() => restore.run()}
        style={styles.button}
      >
        Restore Vemora baseline for this category
      </Button>
      <Outcome of={restore} tone="success" />
    </Stack>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-start' } });
