import {
  Badge,
  Button,
  Card,
  formatDateTime,
  Grid,
  InlineAlert,
  Row,
  Section,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import {
  draftTaxRule,
  markTaxRegistration,
  switchTaxRule,
  type TaxRule,
} from '../../../api/marketplaceTrust/tradeRules';
import { amount, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useRecordOnce } from '../../../desk-kit/write/useRecordOnce';
import { taxRules } from '../queries';
import { useTradeWrite } from '../useSafetyWrite';

const NEW_RULE = {
  type: 'VAT',
  name: '',
  rate: '',
  category: '',
  from: '',
  to: '',
  inclusive: true,
  registeredOnly: true,
};

const KINDS = { name: needed(), rate: needed(amount), from: needed() };

/** Which part of the prices is tax. */
export function TaxRules() {
  const read = useRead(taxRules);
  return (
    <>
      <InlineAlert>
        Prices customers see are the prices they pay. A rule marked "included in the price" does not
        change any price: it states how much of the price is tax, at checkout and on the order. A
        tax added on top of prices can be drafted but not switched on until who remits it is
        decided. With no active rule, no tax amount is shown anywhere.
      </InlineAlert>
      <NewTaxRule jurisdiction={read.data?.jurisdiction || 'UG'} />
      <TaxRegistration />
      <DeskRead of={read} errorTitle="Could not load the tax rules.">
        {({ rules }) => (
          <RecordList
            of={rules}
            rowKey="tax_rule_id"
            empty={{
              title: 'No tax rules',
              description: 'No tax amount is shown to customers until a rule is active.',
            }}
          >
            {(rule) => <Rule rule={rule} />}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}

function NewTaxRule({ jurisdiction }: { jurisdiction: string }) {
  const form = useForm(NEW_RULE, { kinds: KINDS, once: true, stays: true });
  const save = useTradeWrite({ form });
  const recordOnce = useRecordOnce(taxRules);
  const { inclusive, registeredOnly } = form.values;
  const draft = async () => {
    const rule = {
      taxType: form.toSend('type', ''),
      name: form.toSend('name'),
      ratePercent: form.toSend('rate'),
      categoryId: form.toSend('category'),
      effectiveFrom: form.toSend('from'),
      effectiveTo: form.toSend('to'),
      inclusive,
      registeredMerchantsOnly: registeredOnly,
    };
    return recordOnce(
      rule,
      ({ rules }) => rules.filter(({ name }) => name === rule.name),
      () => draftTaxRule(rule),
    );
  };
  return (
    <Card>
      <Section title={`New tax rule (${jurisdiction})`}>
        <SendForm of={save} label="Save as draft" onSend={() => save.run(draft)}>
          <Grid minColumnWidth={220} style={{ alignItems: 'flex-end' }}>
            <TextInput
              label="Tax type (for example VAT)"
              autoCapitalize="characters"
              {...form.field('type')}
            />
            <TextInput label="Name" {...form.field('name')} />
            <TextInput label="Rate in percent" {...form.field('rate')} />
            <TextInput
              label="Category id (empty = every category)"
              autoCapitalize="none"
              {...form.field('category')}
            />
            <TextInput label="From (2026-11-01T00:00+03:00)" {...form.field('from')} />
            <TextInput label="Until (optional)" {...form.field('to')} />
          </Grid>
          <Row wrap gap={2}>
            <Button
              size="sm"
              variant="secondary"
              onPress={() => form.set({ inclusive: !inclusive })}
            >
              {inclusive ? '✓ Included in the price' : 'Added on top of the price (draft only)'}
            </Button>
            <Button
              size="sm"
              variant="secondary"
              onPress={() => form.set({ registeredOnly: !registeredOnly })}
            >
              {registeredOnly ? '✓ Tax-registered merchants only' : 'Every merchant'}
            </Button>
          </Row>
        </SendForm>
      </Section>
    </Card>
  );
}

const REGISTRATIONS = { 'Mark tax-registered': true, 'Mark not registered': false };

function TaxRegistration() {
  const form = useForm({ merchant: '' });
  const mark = useTradeWrite({ form });
  const merchant = form.read('merchant');
  return (
    <Card>
      <Section title="Tax-registered merchants">
        <TextInput label="Merchant id" autoCapitalize="none" {...form.field('merchant')} />
        <Row wrap gap={2}>
          {Object.entries(REGISTRATIONS).map(([label, registered]) => (
            <Button
              key={label}
              variant="secondary"
              disabled={!merchant || mark.busy}
              onPress={() =>
                merchant && mark.run(async () => markTaxRegistration(merchant, registered))
              }
            >
              {label}
            </Button>
          ))}
        </Row>
        <Outcome of={mark} />
      </Section>
    </Card>
  );
}

function Rule({ rule }: { rule: TaxRule }) {
  const work = useTradeWrite({
    of: { id: rule.tax_rule_id, name: rule.name },
    restsOn: asSeen(taxRules, ({ rules }) =>
      rules.find(({ tax_rule_id }) => tax_rule_id === rule.tax_rule_id),
    ),
  });
  const active = rule.status === 'ACTIVE';
  const until = rule.effective_to ? ` until ${formatDateTime(rule.effective_to)}` : '';
  return (
    <ListEntry>
      <RecordLine
        title={`${rule.name}: ${rule.tax_type} ${rule.rate_percent}%`}
        mark={
          <Badge tone={rule.in_force ? 'healthy' : 'neutral'}>
            {rule.in_force ? 'In force' : lowerCode(rule.status)}
          </Badge>
        }
        lines={[
          joined(
            rule.inclusive ? 'Included in the price' : 'Added on top of the price',
            rule.registered_merchants_only ? 'tax-registered merchants only' : 'every merchant',
            rule.category_id ? `category ${rule.category_id}` : 'every category',
            `from ${formatDateTime(rule.effective_from)}${until}`,
          ),
        ]}
        actions={
          <Button
            size="sm"
            variant="secondary"
            disabled={work.busy}
            onPress={() =>
              work.run((still) =>
                switchTaxRule(rule.tax_rule_id, active ? 'INACTIVE' : 'ACTIVE', still),
              )
            }
          >
            {active ? 'Switch off' : 'Switch on'}
          </Button>
        }
      />
      <ThemedText variant="caption" tone="muted">
        A rate is never edited: switch the rule off (or end it) and create a new one. Orders already
        placed keep the tax they were charged.
      </ThemedText>
      <Outcome of={work} />
    </ListEntry>
  );
}
