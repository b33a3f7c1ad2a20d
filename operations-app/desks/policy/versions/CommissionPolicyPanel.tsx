import { Table, type TableColumn, TextInput } from '@vemora/ui';
import {
  type CommissionPolicy,
  type NewCommissionPolicy,
  setCommissionPolicy,
} from '../../../api/policy/policyVersions';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { day, fraction, needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { percentOf } from '../../../desk-kit/words';
import { commissionPolicies } from '../queries';
import { LookedUpRule } from './LookedUpRule';
import { NewVersionCard } from './NewVersionCard';
import { VersionBadgeRow } from './VersionBadgeRow';
import { dayOf, NO_LISTS, savedFrom, startOfDay } from './versionWords';

const HINT =
  'This never overwrites the current version — it closes it and inserts a new one effective from the date below. Past orders keep settling at whatever rate was live when they were placed.';

const COLUMNS: TableColumn<CommissionPolicy>[] = [
  {
    key: 'commission',
    header: 'Commission rate',
    render: ({ commission_rate }) => commission_rate,
  },
  {
    key: 'delivery',
    header: 'Delivery commission rate',
    render: ({ delivery_commission_rate }) => delivery_commission_rate,
  },
  {
    key: 'effective',
    header: 'Effective',
    grow: 2,
    render: ({ effective_from, effective_to }) => (
      <VersionBadgeRow effectiveFrom={effective_from} effectiveTo={effective_to} />
    ),
  },
];

const latestFirst = (versions: readonly CommissionPolicy[]) =>
  [...versions].sort(
    (one, other) => Date.parse(other.effective_from) - Date.parse(one.effective_from),
  );

/** What the marketplace keeps of the sales in one category. */
export const CommissionPolicyPanel = () => (
  <LookedUpRule about={NO_LISTS} asksFor="category id">
    {(categoryId) => <CommissionVersions categoryId={categoryId} />}
  </LookedUpRule>
);

const NEW_VERSION = { commission: '', delivery: '', from: '' };
const KINDS = { commission: needed(fraction), delivery: needed(fraction), from: needed(day) };

function CommissionVersions({ categoryId }: { categoryId: string }) {
  const versions = useRead(commissionPolicies(categoryId));
  const form = useForm(NEW_VERSION, { kinds: KINDS });
  const { commission, delivery } = form.values;
  const add = useDecision({
    form,
    read: commissionPolicies(categoryId),
    see: (seen, _version: NewCommissionPolicy) => seen,
    send: ({ choice }, { still }) => setCommissionPolicy(choice, still),
    closes: 'succeeded',
    done: (_answer, { choice }) => savedFrom(choice.effectiveFrom),
    failed: 'Save failed.',
    refresh: [['commission-policy', categoryId]],
  });
  return (
    <>
      <DeskRead of={versions} compact errorTitle="Could not load commission history.">
        {(list) => (
          <Table
            columns={COLUMNS}
            rows={latestFirst(list)}
            rowKey={({ commission_policy_id }) => commission_policy_id}
            emptyMessage="No commission policy versions for this category yet."
          />
        )}
      </DeskRead>
      <NewVersionCard
        after={versions}
        of={add}
        onSave={() =>
          add.open({
            categoryId,
            commissionRate: commission,
            deliveryCommissionRate: delivery,
            effectiveFrom: startOfDay(form.toSend('from')),
          })
        }
        hint={HINT}
      >
        <TextInput label="Commission rate (e.g. 0.10000)" {...form.field('commission')} />
        <TextInput label="Delivery commission rate (e.g. 0.15000)" {...form.field('delivery')} />
        <TextInput label="Effective from (YYYY-MM-DD)" {...form.field('from')} />
      </NewVersionCard>
      <DecisionDialog
        of={add}
        words={({ commissionRate, deliveryCommissionRate, effectiveFrom }) => ({
          title: 'Confirm new commission policy version',
          body: `Category ${categoryId}: commission ${percentOf(commissionRate)}%, delivery commission ${percentOf(deliveryCommissionRate)}%, from ${dayOf(effectiveFrom)}. Past orders are unaffected.`,
        })}
      />
    </>
  );
}
