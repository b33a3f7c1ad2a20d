import { Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type AdCredit, grantAdCredit } from '../../../api/advertising/advertising';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { amountText, needed, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ADVERTISER_TYPES } from '../adVocabulary';

const NEW_CREDIT: AdCredit = {
  advertiserType: 'MERCHANT',
  advertiserId: '',
  amount: '',
  reference: '',
  reason: '',
};

const KINDS = { advertiserId: needed(recordId), amount: needed(amountText), reason: needed() };

const typeLabel = (type: string) =>
  ADVERTISER_TYPES.find(({ value }) => value === type)?.label ?? type;

/** What the worker confirms: who is given how much. */
const creditWords = ({ advertiserType, advertiserId, amount, reference, reason }: AdCredit) =>
  [
    `${typeLabel(advertiserType)} ${advertiserId}`,
    `Amount: ${amount}`,
    reference && `Reference: ${reference}`,
    `Reason: ${reason}`,
  ]
    .filter(Boolean)
    .join('\n');

/** Money that an advertiser gets from the platform, to advertise with. */
export function CreditForm() {
  const credit = useForm(NEW_CREDIT, { kinds: KINDS, once: ['reference', 'reason'] });
  const give = useConfirmedWrite({
    form: credit,
    send: (given: AdCredit) => grantAdCredit(given),
    done: (given) => given?.note || 'The credit was given.',
    refresh: ['ads-finance'],
  });
  return (
    <Card>
      <Section title="Give a promotional credit">
        <SendForm
          of={give}
          tone="success"
          label="Give the credit"
          onSend={() => give.open(credit.values)}
        >
          <Grid minColumnWidth={240} maxColumns={2} style={styles.fields}>
            <Select
              label="Advertiser type"
              options={ADVERTISER_TYPES}
              {...credit.choice('advertiserType')}
            />
            <TextInput
              label="Advertiser id"
              autoCapitalize="none"
              autoCorrect={false}
              {...credit.field('advertiserId')}
            />
            <TextInput label="Amount" {...credit.field('amount')} />
            <TextInput label="Reference" {...credit.field('reference')} />
          </Grid>
          <TextInput label="Reason" {...credit.field('reason')} />
        </SendForm>
      </Section>
      <DecisionDialog
        of={give}
        words={(choice) => ({
          title: 'Give this credit?',
          body: creditWords(choice),
          confirmLabel: 'Give the credit',
        })}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
