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
import { useWrite } from '../../../desk-kit/write/useWrite';
import { taxRules } from '../queries';
import { tradeWrite } from '../safetyWrite';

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
  const form = useForm(NEW_RULE, { kinds: KINDS });
  const { inclusive, registeredOnly } = form.values;
  const draft = useWrite({
    ...tradeWrite,
    form,
    send: () =>
      draftTaxRule({
        taxType: form.toSend('type', ''),
        name: form.toSend('name'),
        ratePercent: form.toSend('rate'),
        categoryId: form.toSend('category'),
        effectiveFrom: form.toSend('from'),
        effectiveTo: form.toSend('to'),
        inclusive,
        registeredMerchantsOnly: registeredOnly,
      }),
  });
  return (
    <Card>
      <Section title={`New tax rule (${jurisdiction})`}>
        <SendForm of={draft} label="Save as draft" byButtonOnly>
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

const REGISTRATIONS = [
  { label: 'Mark tax-registered', registered: true },
  { label: 'Mark not registered', registered: false },
];

function TaxRegistration() {
  const form = useForm({ merchant: '' }, { kinds: { merchant: needed() } });
  const mark = useWrite({
    ...tradeWrite,
    form,
    send: async ({ registered }: (typeof REGISTRATIONS)[number]) =>
      markTaxRegistration(form.toSend('merchant'), registered),
  });
  return (
    <Card>
      <Section title="Tax-registered merchants">
        <TextInput label="Merchant id" autoCapitalize="none" {...form.field('merchant')} />
        <Row wrap gap={2}>
          {REGISTRATIONS.map((one) => (
            <Button
              key={one.label}
              variant="secondary"
              disabled={!form.complete || mark.busy}
              onPress={() => mark.run(one)}
            >
              {one.label}
            </Button>
          ))}
          <Outcome of={mark} untilTyped />
        </Row>
      </Section>
    </Card>
  );
}

function Rule({ rule }: { rule: TaxRule }) {
  const active = rule.status === 'ACTIVE';
  const toggle = useWrite({
    ...tradeWrite,
    of: { id: rule.tax_rule_id, name: rule.name },
    restsOn: asSeen(taxRules, ({ rules }) =>
      rules.find(({ tax_rule_id }) => tax_rule_id === rule.tax_rule_id),
    ),
    send: (_, { still }) => switchTaxRule(rule.tax_rule_id, active ? 'INACTIVE' : 'ACTIVE', still),
  });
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
          <Button size="sm" variant="secondary" disabled={toggle.busy} onPress={() => toggle.run()}>
            {active ? 'Switch off' : 'Switch on'}
          </Button>
        }
      />
      <Outcome of={toggle} />
      <ThemedText variant="caption" tone="muted">
        A rate is never edited: switch the rule off (or end it) and create a new one. Orders already
        placed keep the tax they were charged.
      </ThemedText>
    </ListEntry>
  );
}
