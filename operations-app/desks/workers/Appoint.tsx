import { Button, Card, Row, Select, SendOnEnter, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { OperationsModule, WorkerTitle } from '../../api/vocabulary';
import {
  appointWorker,
  lookupWorkerAccount,
  type PlacementLevel,
  type WorkerAccountMatch,
} from '../../api/workers/workforce';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { tooShort } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { refusalOr, refusedOr } from '../../desk-kit/outcome/failureWords';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { isLongEnough, plainPhone } from '../../desk-kit/typedValues';
import { useWrite } from '../../desk-kit/write/useWrite';
import { CountryField } from './fields/CountryField';
import { ModuleChips } from './fields/ModuleChips';
import { PlacementFields } from './fields/PlacementFields';
import {
  grantableModules,
  hasTitle,
  isPlaced,
  placementLevel,
  postOf,
  titleOptions,
} from './placement';
import { usePlaces } from './usePlaces';
import { LEAST_REASON } from './workerRules';

/** What belongs to the found account, and goes with it. */
const NOTHING_CHOSEN = {
  title: '' as WorkerTitle | '',
  wardId: '',
  reportsTo: '',
  modules: [] as OperationsModule[],
  reason: '',
};

const proven = ({ phoneVerified, emailVerified }: WorkerAccountMatch) =>
  phoneVerified || emailVerified;

/** Makes somebody who has an account a worker. */
export function Appoint({ me }: { me: WorkforceProfile }) {
  const [account, setAccount] = useState<WorkerAccountMatch>();
  const { settled, cities } = usePlaces(me);
  const held = useActionsHeld();
  const form = useForm(
    {
      contact: '',
      level: 'CITY' as PlacementLevel,
      cityId: (me.scope?.level === 'CITY' && me.scope.cityId) || '',
      countryId: me.scope?.countryId ?? '',
      ...NOTHING_CHOSEN,
    },
    // The next one is often appointed at the same place.
    { once: true, stays: ['level', 'cityId', 'countryId'] },
  );
  const { values } = form;
  const { contact, title, modules, reason } = values;
  const level = placementLevel(title, values.level);
  const grantable = grantableModules(me, level, title);

  const lookup = useWrite({
    send: (typed: string) =>
      lookupWorkerAccount(typed.includes('@') ? { email: typed } : { phone: plainPhone(typed) }),
    done: (found) => (found ? undefined : { alert: 'No Vemora account found.' }),
    // That the service could not be asked doesn't mean that there is no account.
    failed: refusalOr('Could not look for the account. Try again.'),
  });
  const appoint = useWrite({
    form,
    send: ({ appointment }: { name: string; appointment: Parameters<typeof appointWorker>[0] }) =>
      appointWorker(appointment),
    done: (_answer, { name }) => `${name} is now a worker.`,
    failed: refusedOr('The appointment was refused.'),
    refresh: ['workers'],
  });
  const busy = lookup.busy || appoint.busy;

  const mayFind = isLongEnough(contact, 5) && !busy;
  const find = async () => {
    appoint.clear();
    setAccount((await lookup.run(contact.trim()))?.answer ?? undefined);
  };

  const chooseTitle = (next: WorkerTitle) => {
    // A level that another title had fixed isn't handed on.
    const at = placementLevel(next, values.level === 'COUNTRY' ? 'COUNTRY' : 'CITY');
    const mayGive = grantableModules(me, at, next);
    const defaults = me.titleDefaultModules?.[next] ?? [];
    form.fill({
      title: next,
      level: at,
      modules: defaults.filter((module) => mayGive.includes(module)),
    });
  };

  const free = account && (!account.membership || account.membership.status === 'REMOVED');
  const mayAppoint =
    settled && isPlaced(values) && free && !busy && !held && isLongEnough(reason, LEAST_REASON);
  const send = async () => {
    if (!account || !hasTitle(values)) return;
    const sent = await appoint.run({
      name: account.displayName,
      appointment: {
        accountId: account.accountId,
        ...postOf(values),
        reportsToOperatorId: values.reportsTo || undefined,
        modules: modules.filter((module) => grantable.includes(module)),
        reason,
      },
    });
    if (sent) setAccount(undefined);
  };

  return (
    <Card>
      <Stack>
        <ThemedText tone="muted">
          Workers sign in with their own Vemora account. Find it by email (or phone number, for an
          older account); nothing is created here.
        </ThemedText>
        {/* With the account its button has gone. */}
        <Outcome of={account ? lookup : [lookup, appoint]} />
        <SendOnEnter onSend={mayFind ? find : undefined}>
          <TextInput
            label="Email (or phone number)"
            autoCapitalize="none"
            autoCorrect={false}
            editable={!busy}
            value={contact}
            onChangeText={(typed) => {
              if (busy) return;
              setAccount(undefined);
              form.set({ contact: typed, ...NOTHING_CHOSEN });
            }}
          />
          <Row>
            <Button variant="secondary" disabled={!mayFind} onPress={find}>
              Find account
            </Button>
          </Row>
        </SendOnEnter>
        {account && (
          <>
            <Stack gap={0}>
              <ThemedText variant="subheading">{account.displayName}</ThemedText>
              <ThemedText tone="muted">{aboutAccount(account)}</ThemedText>
            </Stack>
            <Select
              label="Title"
              options={titleOptions('appointment', me)}
              {...form.choice('title')}
              onValueChange={chooseTitle}
            />
            <PlacementFields me={me} form={form} cityOptions={cities} />
            {level === 'COUNTRY' && <CountryField me={me} {...form.choice('countryId')} />}
            <ThemedText variant="caption">Work access</ThemedText>
            <ModuleChips options={grantable} {...form.choice('modules')} />
            <TextInput
              label="Reason"
              {...form.field('reason')}
              error={tooShort(reason, LEAST_REASON)}
            />
            <Row wrap gap={2}>
              <Button disabled={!mayAppoint || !proven(account)} onPress={send}>
                Appoint worker
              </Button>
              <Outcome of={appoint} />
            </Row>
          </>
        )}
      </Stack>
    </Card>
  );
}

const aboutAccount = (account: WorkerAccountMatch): string =>
  [
    account.phone ?? '',
    proven(account) ? 'verified' : 'email not verified (cannot be appointed)',
    ...(account.membership ? [`already a worker (${account.membership.status})`] : []),
  ].join(' · ');
