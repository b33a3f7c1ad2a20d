import { Button, Card, ChoiceButtons, Row, Section, TextInput } from '@vemora/ui';
import {
  decidePayoutAccount,
  type PayoutAccount,
  type PayoutDecision,
  type PayoutState,
} from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { payoutAccounts } from '../queries';
import { type Act, useAct } from '../useAct';

const FILTERS = [
  { value: 'SUSPENDED', label: 'On hold' },
  { value: 'PENDING_VERIFICATION', label: 'Active (not reviewed)' },
  { value: 'VERIFIED', label: 'Active (reviewed)' },
  { value: 'REJECTED', label: 'Refused' },
] as const satisfies readonly { value: PayoutState; label: string }[];

interface PayoutAction {
  decision: PayoutDecision;
  label: string;
  /** What harms the merchant needs a reason. */
  harms: boolean;
  /** What is said after it. */
  done: string;
}

const HOLD: readonly PayoutAction[] = [
  { decision: 'SUSPENDED', label: 'Put on hold', harms: true, done: 'Payouts are on hold.' },
];

const ACTIONS: Partial<Record<string, readonly PayoutAction[]>> = {
  SUSPENDED: [
    { decision: 'VERIFIED', label: 'Release hold', harms: false, done: 'The hold is released.' },
    { decision: 'REJECTED', label: 'Refuse account', harms: true, done: 'The account is refused.' },
  ],
  VERIFIED: HOLD,
  PENDING_VERIFICATION: HOLD,
};

const accountTitle = ({ merchant, account, ageHours }: PayoutAccount) =>
  `${merchant?.name || '-'} · ${account?.label ?? ''} · ${ageHours} h`;

const accountLine = ({ accountHolderName, merchant, reason }: PayoutAccount) =>
  `Holder: ${accountHolderName || '(mobile money - name from the provider)'} · Legal owner on record: ${merchant?.legalOwner || 'none'}${reason ? ` · ${reason}` : ''}`;

/** Accounts into which merchants are paid, and those that are held back. */
export function PayoutVerification() {
  const { params, change } = usePlace('MerchantAccounts');
  const { value: state } = FILTERS.find(({ value }) => value === params.status) ?? FILTERS[0];
  const read = useRead(payoutAccounts(state));
  const act = useAct<StillSo>();
  const answer = currentAnswer(read);
  const countOf = (value: PayoutState) => (answer ? ` (${answer.counts?.[value] ?? '—'})` : '');
  return (
    <Card>
      <Section
        title="Payout account holds"
        description="Merchants are paid into their registered payout account without a review, and change it with a code sent to their registered email. Put an account on hold only when something looks wrong: payouts stop (balance kept) until you release it."
      >
        <ChoiceButtons
          label="Payout accounts"
          options={FILTERS.map(({ value, label }) => ({ value, label: label + countOf(value) }))}
          value={state}
          disabled={act.busy}
          onValueChange={(next) => change({ status: next })}
        />
        <DeskRead
          of={read}
          compact
          errorTitle="Could not load payout accounts."
          loading="Loading payout accounts…"
        >
          {({ accounts = [] }) => (
            <RecordList of={accounts} rowKey="payoutAccountId">
              {(account) => <Account of={account} state={state} act={act} />}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}

interface AccountProps {
  of: PayoutAccount;
  state: PayoutState;
  act: Act<StillSo>;
}

function Account({ of: account, state, act }: AccountProps) {
  const { payoutAccountId: id, status, merchant } = account;
  const form = useForm({ reason: '' }, { of: { id, name: merchant?.name }, once: true });
  const { reason } = form.values;
  const decide = act.with({
    form,
    restsOn: asSeen(payoutAccounts(state), ({ accounts }) => {
      const now = accounts?.find(({ payoutAccountId }) => payoutAccountId === id);
      return now && { ...now, ageHours: undefined };
    }),
  });
  return (
    <ListEntry>
      <RecordLine title={accountTitle(account)} lines={[accountLine(account)]} />
      <TextInput
        label="Reason for this account (required to hold or refuse)"
        {...form.field('reason')}
        error={tooShort(reason, 5)}
      />
      <Row wrap gap={2}>
        {ACTIONS[status]?.map(({ decision, label, harms, done }) => (
          <Button
            key={decision}
            variant={harms ? 'danger' : 'primary'}
            size="sm"
            disabled={act.busy || (harms && !isLongEnough(reason, 5))}
            onPress={() =>
              decide.run({
                send: (still) => decidePayoutAccount(id, decision, reason, still),
                done,
              })
            }
          >
            {label}
          </Button>
        ))}
        <Outcome of={decide} />
      </Row>
    </ListEntry>
  );
}
