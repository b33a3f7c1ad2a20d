import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { fireEvent, waitFor } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { passTime } from '../../../packages/ui/src/testing/screenSteps';
import { get, post, put, type StillSo } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { DecisionDialog } from '../decide/DecisionDialog';
import { useDecision } from '../decide/useDecision';
import { needed, whole } from '../form/kinds';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { ToolCard } from '../tools/ToolCard';
import { useTools } from '../tools/useTools';
import { asSeen } from './asSeen';
import { answeredRecord } from './replaceAnswer';
import { useWrite } from './useWrite';

const sandbox = installSandbox();
const RATES = '/operations/rates';

interface Rates {
  limit: number;
  fee: number;
}
const rates = queryOptions({ queryKey: ['delivery-rates'], queryFn: () => get<Rates>(RATES) });

/** What the service has stored: a colleague changes it here, the worker by what they send. */
let stored: Rates;
beforeEach(() => {
  stored = { limit: 60, fee: 100 };
  for (const method of ['GET', 'PUT', 'POST']) sandbox.answer(method, RATES, 200, stored);
  const toService = globalThis.fetch;
  globalThis.fetch = (address, request) => {
    if (request?.body) Object.assign(stored, JSON.parse(String(request.body)));
    return toService(address, request);
  };
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/** One of the stored rates, or both, in a form of its own. */
function useRates(names: readonly (keyof Rates)[]) {
  const { data } = useQuery(rates);
  const these = <Value,>(value: (name: keyof Rates) => Value) =>
    Object.fromEntries(names.map((name) => [name, value(name)]));
  const form = useForm(
    these((name) => String(data?.[name] ?? '')),
    { of: 'uganda', kinds: these(() => needed(whole)) },
  );
  return {
    form,
    see: (now: Rates) => these((name) => now[name]),
    send: (still: StillSo) => put<Rates>(RATES, these(form.toSend), still),
    fields: names.map((name) => <TextInput key={name} label={name} {...form.field(name)} />),
  };
}

interface Props {
  names?: readonly (keyof Rates)[];
  /** A write is answered with the rates as they are from then on. */
  isAnswered?: boolean;
}

function Form({ names = ['limit', 'fee'], isAnswered }: Props) {
  const queries = useQueryClient();
  const { form, see, send, fields } = useRates(names);
  const save = useWrite({
    form,
    restsOn: asSeen(rates, see),
    send: (_, { still }) =>
      isAnswered ? answeredRecord(queries, rates, () => send(still)) : send(still),
    done: 'Saved.',
  });
  return (
    <SendForm of={save} label={names.length > 1 ? 'Save' : `Save ${names}`}>
      {fields}
    </SendForm>
  );
}

function Tool() {
  const tools = useTools({ ids: 'rates-', kinds: { limit: whole, fee: whole }, ok: 'Saved.' });
  const replaces = asSeen(rates, ({ limit, fee }) => ({ limit, fee }));
  const body = { limit: 'limit', fee: 'fee' };
  const save = { label: 'Save', method: 'PUT', path: RATES, replaces, body } as const;
  return <ToolCard of={tools} title="Rates" rows={[{ fields: body, actions: [save] }]} />;
}

function Desk({ children }: { children: ReactNode }) {
  const { data, refetch } = useQuery(rates);
  return (
    <>
      <Text role="button" onPress={() => refetch()}>{`Now ${data?.limit} and ${data?.fee}`}</Text>
      {children}
    </>
  );
}

async function open(forms: ReactNode) {
  const desk = await renderDesk(<Desk>{forms}</Desk>, sandbox.signInAs('risk-officer'));
  await isRead();
  return desk;
}

const isRead = () => see(`Now ${stored.limit} and ${stored.fee}`);

/** A colleague changes something, and the screen reads it before the worker's next step. */
async function changeAndRead(change: Partial<Rates>) {
  Object.assign(stored, change);
  await press(/^Now/);
  await isRead();
}

const limitsSent = () => sandbox.sentTo('PUT', RATES).map((sent) => (sent as Rates).limit);
const areSent = (...limits: number[]) => waitFor(() => expect(limitsSent()).toEqual(limits));

/** Nothing goes out, and the worker is told what has changed. */
async function isHeld(name: string, change: string) {
  const before = sandbox.writes();
  await press(name);
  await see(new RegExp(`changed.*${change}`));
  expect(sandbox.writes()).toEqual(before);
}

describe.each([
  ['a form', <Form key="form" />],
  ['a tool', <Tool key="tool" />],
])('%s', (_, form) => {
  test.each(['is read again', 'is there'])(
    'over a slow connection all saves go out, each typed while the last one %s',
    async (when) => {
      await open(form);
      sandbox.switches.set({ slowMs: 100 }, RATES);
      const limits = [70, 80, 90];
      for (const [index, limit] of limits.entries()) {
        await type('limit', String(limit));
        await waitFor(() => expect(button('Save')).toBeEnabled());
        fireEvent.press(button('Save'));
        await areSent(...limits.slice(0, index + 1));
        await see('Saved.');
        if (when === 'is there') await isRead();
      }
      await isRead();
    },
  );

  test.each(['nobody else', 'a colleague'])(
    'a press waits for the reading after the last save, however long it takes: %s has changed something since',
    async (who) => {
      await open(form);
      jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
      const reading = heldAnswer();
      sandbox.answer('GET', RATES, 200, reading.answer);
      // The look right before the write.
      sandbox.answerOnce('GET', RATES, 200, { limit: 60, fee: 100 });
      await type('limit', '70');
      await press('Save');
      await see('Saved.');
      await type('limit', '80');
      // The button has waited for it long enough.
      await passTime(3000);
      if (who === 'a colleague') stored.limit = 120;
      sandbox.answer('GET', RATES, 200, stored);
      await press('Save');
      jest.useRealTimers();
      await settle(() => reading.give({ limit: 70, fee: 100 }));
      if (who === 'a colleague') await see(/changed.*Limit is now 120/);
      await areSent(...(who === 'a colleague' ? [70] : [70, 80]));
    },
  );

  test("a colleague's change is noticed also after the device's clock was set back", async () => {
    await open(form);
    await type('limit', '70');
    await press('Save');
    await isRead();
    const { now } = Date;
    jest.spyOn(Date, 'now').mockImplementation(() => now() - 3_600_000);
    await changeAndRead({});
    await type('limit', '80');
    await changeAndRead({ limit: 120 });
    await isHeld('Save', 'Limit is now 120');
  });

  test('each field counts as it was when that was begun', async () => {
    await open(form);
    await type('limit', '45');
    await changeAndRead({ limit: 120 });
    await type('fee', '110');
    await isHeld('Save', 'Limit is now 120');
  });

  test("what is typed anew on a colleague's change goes out", async () => {
    await open(form);
    await type('limit', '70');
    await press('Save');
    await isRead();
    await changeAndRead({ limit: 120 });
    await type('limit', '130');
    await press('Save');
    await areSent(70, 130);
  });
});

test('a write that is answered with its record needs no further reading', async () => {
  const { allRead } = await open(<Form isAnswered />);
  for (const limit of [70, 80]) {
    await type('limit', String(limit));
    await press('Save');
    await isRead();
  }
  await allRead();
  expect(limitsSent()).toEqual([70, 80]);
  // One when it was opened, and the look right before each write.
  expect(sandbox.sentTo('GET', RATES)).toHaveLength(3);
});

test.each(['nobody', 'a colleague, before the first was saved', 'a colleague, after that'])(
  'two forms rest on one record, and the first is saved: the second was changed by %s',
  async (who) => {
    await open(
      <>
        <Form names={['limit']} />
        <Form names={['fee']} />
      </>,
    );
    await type('limit', '70');
    await type('fee', '110');
    if (who.endsWith('saved')) stored.fee = 250;
    await press('Save limit');
    await isRead();
    if (who.endsWith('that')) stored.fee = 250;
    if (who !== 'nobody') await isHeld('Save fee', 'Fee is now 250');
    await press('Save fee');
    await waitFor(() =>
      expect(sandbox.sentTo('PUT', RATES)).toEqual([{ limit: 70 }, { fee: 110 }]),
    );
  },
);

/** A step of another record, which goes out in any case and changes the fee of all. */
function Raise() {
  const raise = useWrite({
    of: 'kenya',
    restsOn: asSeen(rates, () => null),
    send: () => post(RATES, { fee: 200 }),
    done: 'Raised.',
  });
  return <SendForm of={raise} label="Raise" />;
}

test("a worker's own step is no colleague's change to what is typed beside it", async () => {
  await open(
    <>
      <Form />
      <Raise />
    </>,
  );
  await type('limit', '70');
  await press('Raise');
  await isRead();
  await press('Save');
  await areSent(70);
});

function Decision() {
  const { form, see, send, fields } = useRates(['limit', 'fee']);
  const save = useDecision({
    form,
    read: rates,
    see,
    send: (_, { still }) => send(still),
    done: 'Saved.',
    refresh: ['delivery-rates'],
  });
  return (
    <SendForm of={save} label="Save" onSend={() => save.open()}>
      {fields}
      <DecisionDialog of={save} words={{ title: 'Save the rates?' }} />
    </SendForm>
  );
}

test('a decision rests on what stood there when its values were typed, the next one on what it has changed', async () => {
  await open(<Decision />);
  await type('limit', '45');
  await changeAndRead({ limit: 120 });
  await press('Save');
  await see('Changed: Limit is now 120.');
  expect(buttonInDialog('Confirm')).toBeDisabled();
  await pressInDialog('Cancel');
  for (const limit of ['45', '50']) {
    await type('limit', limit);
    await press('Save');
    await pressInDialog('Confirm');
    await isRead();
  }
  expect(limitsSent()).toEqual([45, 50]);
});

test('a dialog that was cancelled before it had read the record has told nothing', async () => {
  await open(<Decision />);
  await type('limit', '45');
  const reading = heldAnswer();
  sandbox.answer('GET', RATES, 200, reading.answer);
  fireEvent.press(button('Save'));
  await see('Save the rates?');
  fireEvent.press(buttonInDialog('Cancel'));
  stored.limit = 120;
  await settle(() => reading.give(stored));
  sandbox.answer('GET', RATES, 200, stored);
  await press('Save');
  await see('Changed: Limit is now 120.');
});

test('who is quicker than the first reading is not held', async () => {
  const reading = heldAnswer();
  sandbox.answer('GET', RATES, 200, reading.answer);
  await renderDesk(
    <Desk>
      <Tool />
    </Desk>,
    sandbox.signInAs('risk-officer'),
  );
  await type('limit', '45');
  await type('fee', '110');
  fireEvent.press(button('Save'));
  sandbox.answer('GET', RATES, 200, stored);
  await settle(() => reading.give({ limit: 60, fee: 100 }));
  await areSent(45);
});
