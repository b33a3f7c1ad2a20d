import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type {
  C2cHandlingFeeForm,
  C2cHandlingFeeRule,
  C2cHandlingFees,
} from '../../../api/personalSales/personalSalesSetup';
import { amountText, capitals, day } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { commaList } from '../../../desk-kit/typedValues';
import { handlingFees } from './ruleIn';

const NEW_RULE = {
  amount: '0',
  basis: 'PER_PARCEL',
  payer: 'SELLER',
  eventKinds: '',
  cityId: '',
  stationId: '',
  effectiveFrom: '',
  effectiveTo: '',
  waiverEligible: 'false',
};

const KINDS = { amount: amountText, eventKinds: capitals, effectiveFrom: day, effectiveTo: day };

const textsOf = (rule: C2cHandlingFeeRule): typeof NEW_RULE => ({
  amount: rule.amount,
  basis: rule.basis,
  payer: rule.payer,
  eventKinds: rule.event_kinds?.join(', ') ?? '',
  cityId: rule.city_id ?? '',
  stationId: rule.station_id ?? '',
  effectiveFrom: rule.effective_from?.slice(0, 10) ?? '',
  effectiveTo: rule.effective_to?.slice(0, 10) ?? '',
  waiverEligible: String(rule.waiver_eligible),
});

/** The rule that is written or edited. It outlives a look at another view. */
export function useRuleForm() {
  /** Of the rule that is edited. */
  const [ruleId, setRuleId] = useState('');
  // The view itself reads them.
  const fees = useQuery({ ...handlingFees, enabled: false }).data as C2cHandlingFees | undefined;
  const stored = fees?.rules.find(({ rule_id }) => rule_id === ruleId);
  const form = useForm(stored ? textsOf(stored) : NEW_RULE, {
    of: ruleId,
    kinds: KINDS,
  });
  const { touched, values } = form;

  const turnTo = (id: string) => {
    form.reset();
    setRuleId(id);
  };
  /** Of a new rule, what was never set is left out. */
  const isSet = (name: keyof typeof NEW_RULE) => ruleId !== '' || touched[name] !== undefined;
  const text = (name: keyof typeof NEW_RULE) => (isSet(name) ? values[name].trim() : undefined);
  const toSend = (): C2cHandlingFeeForm => ({
    ruleId: ruleId || undefined,
    amount: values.amount.trim(),
    basis: values.basis,
    payer: values.payer,
    eventKinds: isSet('eventKinds') ? commaList(values.eventKinds) : undefined,
    cityId: text('cityId'),
    stationId: text('stationId'),
    effectiveFrom: text('effectiveFrom'),
    effectiveTo: text('effectiveTo'),
    waiverEligible: isSet('waiverEligible') ? values.waiverEligible === 'true' : undefined,
  });

  return {
    ...form,
    ruleId,
    toSend,
    edit: (rule: C2cHandlingFeeRule) => turnTo(rule.rule_id),
    /** Begins a new one. */
    begin: () => turnTo(''),
  };
}

export type RuleForm = ReturnType<typeof useRuleForm>;
