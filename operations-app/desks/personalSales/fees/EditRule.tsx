import { Button, Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import type { ComponentProps } from 'react';
import { SalesForm } from '../work/SalesForm';
import { useSalesWork } from '../work/salesWork';
import { ruleIn } from './ruleIn';
import type { RuleForm } from './useRuleForm';

const BASES = [
  { value: 'PER_PARCEL', label: 'Per parcel (once per PUDO)' },
  { value: 'PER_EVENT', label: 'Per handling event' },
];
const PAYERS = [
  { value: 'SELLER', label: 'Seller' },
  { value: 'BUYER', label: 'Buyer' },
  { value: 'VEMORA', label: 'Vemora' },
];
const NO_OR_YES = [
  { value: 'false', label: 'No' },
  { value: 'true', label: 'Yes' },
];

interface Props {
  of: RuleForm;
  /** Those that the service knows. */
  eventKinds: readonly string[];
  firstField: ComponentProps<typeof TextInput>['ref'];
}

/** A handling fee rule to be saved. */
export function EditRule({ of: rule, eventKinds, firstField }: Props) {
  const { reason, write } = useSalesWork();
  const isOld = rule.ruleId !== '';
  return (
    <Card>
      <Section
        title={isOld ? 'Edit rule' : 'New rule (saved switched off)'}
        actions={
          isOld && (
            <Button
              variant="secondary"
              size="sm"
              onPress={() => {
                write.clear();
                rule.begin();
              }}
            >
              New rule
            </Button>
          )
        }
      >
        <SalesForm
          label="Save rule"
          form={rule}
          request={() => ({
            path: '/operations/c2c/handling-fees',
            body: { ...rule.toSend(), note: reason },
            done: 'Rule saved (switched off until you switch it on).',
          })}
          restsOn={isOld ? ruleIn(rule.ruleId) : undefined}
        >
          <Grid minColumnWidth={220} maxColumns={3} style={{ alignItems: 'flex-end' }}>
            <TextInput ref={firstField} label="Amount (UGX, 0 allowed)" {...rule.field('amount')} />
            <Select label="Basis" options={BASES} {...rule.choice('basis')} />
            {rule.values.basis === 'PER_EVENT' && (
              <TextInput
                label={`Events (comma separated: ${eventKinds.join(', ')})`}
                {...rule.field('eventKinds')}
              />
            )}
            <Select label="Paid by" options={PAYERS} {...rule.choice('payer')} />
            <TextInput
              label="City id (empty = all)"
              autoCapitalize="none"
              {...rule.field('cityId')}
            />
            <TextInput
              label="PUDO id (empty = all in scope)"
              autoCapitalize="none"
              {...rule.field('stationId')}
            />
            <TextInput label="Starts (YYYY-MM-DD)" {...rule.field('effectiveFrom')} />
            <TextInput label="Ends (YYYY-MM-DD, optional)" {...rule.field('effectiveTo')} />
            <Select label="Waiver allowed" options={NO_OR_YES} {...rule.choice('waiverEligible')} />
          </Grid>
        </SalesForm>
      </Section>
    </Card>
  );
}
