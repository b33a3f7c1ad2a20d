import { Button, Card, Grid, Row, Section, TextInput } from '@vemora/ui';
import { createRewardsProgram, setRewardsProgramStatus } from '../../../api/customers/rewards';
import { amount, needed, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { rewardsPrograms } from '../queries';
import { REWARDS_WRITE } from './rewardsWrite';

const EMPTY = {
  name: '',
  earnPoints: '',
  earnPerAmount: '',
  reviewPoints: '',
  redeemValuePerPoint: '',
  minRedeemPoints: '',
  maxRedeemPointsPerOrder: '',
  maxRedeemPercent: '',
  expiryDays: '',
};

const KINDS = {
  name: needed(),
  earnPoints: whole,
  earnPerAmount: whole,
  reviewPoints: whole,
  redeemValuePerPoint: amount,
  minRedeemPoints: whole,
  maxRedeemPointsPerOrder: whole,
  maxRedeemPercent: amount,
  expiryDays: whole,
};

const FIELDS: { name: keyof typeof EMPTY; id: string; label: string }[] = [
  { name: 'name', id: 'rp-name', label: 'Name' },
  { name: 'earnPoints', id: 'rp-earn', label: 'Points earned per amount' },
  { name: 'earnPerAmount', id: 'rp-per', label: 'Amount (UGX) that earns those points' },
  { name: 'reviewPoints', id: 'rp-review', label: 'Points for a review (0 = none)' },
  {
    name: 'redeemValuePerPoint',
    id: 'rp-value',
    label: 'Value of one point at checkout (UGX)',
  },
  { name: 'minRedeemPoints', id: 'rp-min', label: 'Fewest points that can be used' },
  {
    name: 'maxRedeemPointsPerOrder',
    id: 'rp-max',
    label: 'Most points per order (blank = no limit)',
  },
  {
    name: 'maxRedeemPercent',
    id: 'rp-pct',
    label: "Most of the items' price points may pay (%)",
  },
  { name: 'expiryDays', id: 'rp-expiry', label: 'Points expire after (days, blank = never)' },
];

const STATUSES = ['ACTIVE', 'ENDED'] as const;

/** Drafts a rewards programme, and starts or ends one. */
export function NewProgram() {
  const draft = useForm(EMPTY, { kinds: KINDS, once: true });
  const program = useForm({ id: '' });
  const programId = program.values.id.trim();
  const create = useWrite({
    ...REWARDS_WRITE,
    form: draft,
    send: async () =>
      createRewardsProgram({
        name: draft.touched.name,
        earnPoints: draft.toSend('earnPoints'),
        earnPerAmount: draft.toSend('earnPerAmount'),
        reviewPoints: draft.toSend('reviewPoints'),
        redeemValuePerPoint: draft.toSend('redeemValuePerPoint'),
        minRedeemPoints: draft.toSend('minRedeemPoints'),
        maxRedeemPercent: draft.toSend('maxRedeemPercent'),
        maxRedeemPointsPerOrder: draft.values.maxRedeemPointsPerOrder.trim() || null,
        expiryDays: draft.values.expiryDays.trim() || null,
      }),
  });
  const change = useWrite({
    ...REWARDS_WRITE,
    form: program,
    restsOn: asSeen(rewardsPrograms, (answer) =>
      recordWith({ programId: 'id' }, /^status$/)(answer, program.values),
    ),
    send: (status: (typeof STATUSES)[number], { still }) =>
      setRewardsProgramStatus(programId, status, still),
  });
  return (
    <Card>
      <Section title="New rewards programme (starts as a draft)">
        <SendForm of={create} label="Create draft" testID="rp-create">
          <Grid minColumnWidth={280}>
            {FIELDS.map(({ name, id, label }) => (
              <TextInput key={name} id={id} label={label} {...draft.field(name)} />
            ))}
          </Grid>
        </SendForm>
        <TextInput id="rp-id" label="Programme id to change" {...program.field('id')} />
        <Row wrap gap={2}>
          {STATUSES.map((status) => (
            <Button
              key={status}
              variant="secondary"
              testID={`rp-status-${status}`}
              disabled={!programId || change.busy}
              onPress={() => change.run(status)}
            >
              {status.toLowerCase()}
            </Button>
          ))}
          <Outcome of={change} untilTyped />
        </Row>
      </Section>
    </Card>
  );
}
