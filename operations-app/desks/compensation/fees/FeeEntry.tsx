import { Button, formatUgx, Row, SendOnEnter, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type {
  CollectionFee,
  UnreportedCollectionFee,
} from '../../../api/compensation/compensation';
import { fieldsOver } from '../../../desk-kit/form/fields';
import { amountText, limited, tooShort } from '../../../desk-kit/form/kinds';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { joined, orDash } from '../../../desk-kit/words';
import { isFeeAmount, isFeeComplete, LEAST_REFERENCE } from './feeRules';

interface Props {
  of: UnreportedCollectionFee;
  typed: CollectionFee;
  onType: (paymentId: string, typed: Partial<CollectionFee>) => void;
  /** Nothing can be reviewed now. */
  held: boolean;
  onReview: (of: UnreportedCollectionFee, typed: CollectionFee) => void;
}

const KINDS = {
  feeAmount: limited(amountText, isFeeAmount, 'Enter an amount, with two decimals at most.'),
};

/** One payment, with what the provider's statement says of it. */
export function FeeEntry({ of: payment, typed, onType, held, onReview }: Props) {
  const ready = !held && isFeeComplete(typed);
  const type = (changes: Partial<CollectionFee>) => onType(payment.paymentIntentId, changes);
  const review = () => onReview(payment, typed);
  const { field } = fieldsOver(typed, (next) => type(next(typed)), KINDS);
  return (
    <ListEntry>
      <SendOnEnter onSend={ready ? review : undefined}>
        <Row wrap gap={2} align="flex-end">
          <View style={styles.payment}>
            <ThemedText>
              {joined(
                `Order ${orDash(payment.orderId)}`,
                formatUgx(payment.amount),
                payment.providerReference,
              )}
            </ThemedText>
          </View>
          <View style={styles.field}>
            <TextInput label="Fee (UGX)" {...field('feeAmount')} />
          </View>
          <View style={styles.field}>
            <TextInput
              label="Statement reference"
              value={typed.reference}
              onChangeText={(reference) => type({ reference })}
              error={tooShort(typed.reference, LEAST_REFERENCE)}
            />
          </View>
          {/* Buttons keep to the top of a line by themselves. */}
          <View>
            <Button variant="secondary" disabled={!ready} onPress={review}>
              Review fee
            </Button>
          </View>
        </Row>
      </SendOnEnter>
    </ListEntry>
  );
}

const styles = StyleSheet.create({
  payment: { flexGrow: 2, flexShrink: 1, flexBasis: 260, paddingBottom: 12 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
});
