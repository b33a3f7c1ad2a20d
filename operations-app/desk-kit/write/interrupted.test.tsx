import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { queryOptions, useQuery } from '@tanstack/react-query';
import { act, screen, waitFor } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { Text } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { get, post } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { usePlace } from '../place/usePlace';
import { useWrite } from './useWrite';

const sandbox = installSandbox();
const WARDS = '/operations/wards';
const COUNT = '/operations/ward-count';

const wardCount = queryOptions({
  queryKey: ['city-wards'],
  queryFn: () => get<{ wards: number }>(COUNT),
});

/** Adds wards to the open city. Nothing that is read shows which there are. */
function Wards() {
  const { params, change } = usePlace('Recruitment');
  const { data, refetch } = useQuery(wardCount);
  const { id = '1', tab } = params;
  const goTo = (city: number) => change({ id: String(city) });
  return (
    <>
      <Text role="button" onPress={() => refetch()}>{`Wards: ${data?.wards}`}</Text>
      <Text role="button" onPress={() => goTo(Number(id) + 1)}>
        Next city
      </Text>
      <Text role="button" onPress={() => goTo(Number(id) - 1)}>
        Last city
      </Text>
      <Text role="button" onPress={() => change({ tab: tab ? undefined : 'other' })}>
        Turn the tab
      </Text>
      {!tab && <AddWard city={id} />}
    </>
  );
}

function AddWard({ city }: { city: string }) {
  const form = useForm({ ward: '', remark: '' }, { of: city, once: true });
  const add = useWrite({
    form,
    send: () =>
      post(`${WARDS}/${city}`, { ward: form.toSend('ward'), remark: form.toSend('remark') }),
    done: 'Added.',
  });
  return (
    <SendForm of={add} label="Add">
      <TextInput label="Ward" {...form.field('ward')} />
      <TextInput label="Remark" {...form.field('remark')} />
    </SendForm>
  );
}

async function open() {
  sandbox.answer('GET', COUNT, 200, { wards: 0 });
  for (const city of ['1', '2']) sandbox.answer('POST', `${WARDS}/${city}`, 200, {});
  const worker = sandbox.signInAs('risk-officer');
  const at = { route: 'Recruitment', params: { id: '1' } } as const;
  const desk = await renderDesk(<Wards />, worker, at);
  await see('Wards: 0');
  return desk;
}

const fieldsAre = (ward: string, remark = '') =>
  waitFor(() => {
    expect(screen.getByLabelText('Ward')).toHaveDisplayValue(ward);
    expect(screen.getByLabelText('Remark')).toHaveDisplayValue(remark);
  });
const sentFor = (city: number) => sandbox.sentTo('POST', `${WARDS}/${city}`);

/** The next ward of the first city is answered when the test says so. */
function holdAnswer(status: 200 | 409 | 504, body: object) {
  const { answer, give } = heldAnswer();
  sandbox.answerOnce('POST', `${WARDS}/1`, status, answer);
  return () => act(async () => give(body));
}

const TAB = ['Turn the tab', 'Turn the tab'] as const;
const CITY = ['Next city', 'Last city'] as const;

test.each([
  ['before another tab was opened', TAB, false],
  ['while another tab was open', TAB, true],
  ['before another city was opened', CITY, false],
  ['while another city was open', CITY, true],
])(
  'what may have been added already is not added again unasked: no answer came %s',
  async (_, [leave, comeBack], isLate) => {
    await open();
    const loseAnswer = holdAnswer(504, {});
    await type('Ward', 'Ntinda');
    await press('Add');
    if (isLate) await press(leave);
    await loseAnswer();
    await see(/may have gone through/);
    if (!isLate) await press(leave);
    await press(comeBack);
    await fieldsAre('Ntinda');
    await press('Add');
    await see(/may have gone through, so nothing was sent/);
    expect(sentFor(1)).toHaveLength(1);
    await press('Add');
    await see('Added.');
    expect(sentFor(1)).toHaveLength(2);
  },
);

const REFUSED = 'There is one already.';
test.each([
  ['tab', 'only that', 'went through', TAB, 200, 'Added.', ''],
  ['tab', 'all of it', 'was refused', TAB, 409, REFUSED, 'near the stage'],
  ['city', 'only that', 'went through', CITY, 200, 'Added.', ''],
  ['city', 'all of it', 'was refused', CITY, 409, REFUSED, 'near the stage'],
] as const)(
  'who types on while a ward is sent, and opens another %s, finds %s again once it %s',
  async (_place, _what, _how, [leave, comeBack], status, told, remark) => {
    await open();
    const answer = holdAnswer(status, status === 200 ? {} : { error: told });
    await type('Ward', 'Ntinda');
    await type('Remark', 'near the stage');
    await press('Add');
    await type('Ward', 'Kololo');
    await press(leave);
    await answer();
    await see(new RegExp(told));
    await press(comeBack);
    await fieldsAre('Kololo', remark);
  },
);

test.each([
  ['what was typed on behind it', 'Ntinda near the stage', 'near the stage'],
  ['another text that begins alike', 'Ntindaville', 'Ntindaville'],
])('once a ward was added, its field has %s', async (_, typed, left) => {
  await open();
  const answer = holdAnswer(200, {});
  await type('Ward', 'Ntinda');
  await press('Add');
  await type('Ward', typed);
  await answer();
  await see('Added.');
  await fieldsAre(left);
});

test.each([
  ['was refused', 409],
  ['got no answer', 504],
] as const)('what %s for one city holds up nothing of the next', async (_, status) => {
  await open();
  await press('Next city');
  await type('Ward', 'Walukuba');
  await press('Last city');
  await fieldsAre('');
  await type('Ward', 'Ntinda');
  sandbox.answerOnce('POST', `${WARDS}/1`, status, {});
  await press('Add');
  await screen.findByRole('alert');
  await press('Next city');
  await fieldsAre('Walukuba');
  await press('Add');
  await see('Added.');
  expect(sentFor(2)).toEqual([{ ward: 'Walukuba' }]);
});

test("what was begun and left keeps none of the service's answers in memory", async () => {
  const { queries } = await open();
  setFlagsFromString('--expose-gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const answers: WeakRef<object>[] = [];
  for (let wards = 1; wards <= 20; wards += 1) {
    sandbox.answer('GET', COUNT, 200, { wards });
    await press(/^Wards/);
    await see(`Wards: ${wards}`);
    answers.push(new WeakRef(queries.getQueryData(wardCount.queryKey) ?? {}));
    await type('Ward', 'Ntinda');
    await press('Next city');
  }
  collectGarbage();
  // The latest is still on the screen, and perhaps the one before it.
  expect(answers.filter((answer) => answer.deref()).length).toBeLessThan(4);
});
