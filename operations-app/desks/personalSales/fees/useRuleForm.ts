import type {
  C2cHandlingFeeForm,
  C2cHandlingFeeRule,
} from '../../../api/personalSales/personalSalesSetup';
import { amountText, capitals, day } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { commaList } from '../../../desk-kit/typedValues';

const NEW_RULE = {
  /** Of the rule that is edited. */
  ruleId: '',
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

/** The rule that is written or edited. It outlives a look at another view. */
export function useRuleForm() {
  const form = useForm(NEW_RULE, { kinds: KINDS });
  const { touched, values } = form;

  const edit = (rule: C2cHandlingFeeRule) =>
    form.set({
      ruleId: rule.rule_id,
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

  /** What was never set is left out. */
  const toSend = (): C2cHandlingFeeForm => ({
    ruleId: touched.ruleId,
    amount: values.amount.trim(),
    basis: values.basis,
    payer: values.payer,
    eventKinds: touched.eventKinds === undefined ? undefined : commaList(touched.eventKinds),
    cityId: touched.cityId?.trim(),
    stationId: touched.stationId?.trim(),
    effectiveFrom: touched.effectiveFrom?.trim(),
    effectiveTo: touched.effectiveTo?.trim(),
    waiverEligible:
      touched.waiverEligible === undefined ? undefined : touched.waiverEligible === 'true',
  });

  return { ...form, edit, toSend };
}

export type RuleForm = ReturnType<typeof useRuleForm>;
