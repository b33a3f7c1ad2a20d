import { queryOptions } from '@tanstack/react-query';
import { screen, waitFor } from '@testing-library/react-native';
import { Button, TextInput } from '@vemora/ui';
import { get, path, post, put, type StillSo } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, pressInDialog, see, type } from '../../testing/steps';
import { DecisionDialog } from '../decide/DecisionDialog';
import { useDecision } from '../decide/useDecision';
import { needed, whole } from '../form/kinds';
import { SendForm } from '../form/SendForm';
import { useForm } from '../form/useForm';
import { DeskRead } from '../read/DeskRead';
import { useRead } from '../read/useRead';
import { asSeen } from '../write/asSeen';
import { useWrite } from '../write/useWrite';
import { ListEntry } from './ListEntry';
import { RecordList } from './RecordList';

const PARCELS = '/operations/late-parcels';

interface Parcel {
  id: string;
  code: string;
  fee: number;
}

const lateParcels = queryOptions({
  queryKey: ['logistics-queue'],
  queryFn: () => get<Parcel[]>(PARCELS),
});
const releaseParcel = (id: string, still: StillSo) =>
  post(path`/operations/late-parcels/${id}/release`, {}, still);
const setFee = (id: string, fee: number, still: StillSo) =>
  put(path`/operations/late-parcels/${id}`, { fee }, still);

function LateParcels() {
  const release = useDecision({
    read: lateParcels,
    see: (all, { id }: Parcel) => all.find((one) => one.id === id),
    of: ({ choice: { id, code } }) => ({ id, name: code }),
    send: ({ choice: { id } }, { still }) => releaseParcel(id, still),
    done: 'Released.',
    refresh: ['logistics-queue'],
  });
  return (
    <>
      <DeskRead of={useRead(lateParcels)} errorTitle="Could not load the late parcels.">
        {(parcels) => (
          <RecordList of={parcels} rowKey="id" empty="No late parcels." told={release}>
            {(parcel) => <LateParcel of={parcel} onRelease={() => release.open(parcel)} />}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog of={release} words={({ code }) => ({ title: `Release ${code}?` })} />
    </>
  );
}

function LateParcel({ of: { id, code, fee }, onRelease }: { of: Parcel; onRelease: () => void }) {
  const form = useForm({ fee: String(fee) }, { kinds: { fee: needed(whole) } });
  const save = useWrite({
    form,
    restsOn: asSeen(lateParcels, (all) => all.find((one) => one.id === id)?.fee),
    send: (_, { still }) => setFee(id, form.toSend('fee'), still),
    done: 'Saved.',
    refresh: ['logistics-queue'],
  });
  return (
    <ListEntry>
      <SendForm of={save} label={`Save ${code}`}>
        <TextInput label={`Fee of ${code}`} {...form.field('fee')} />
      </SendForm>
      <Button onPress={onRelease}>{`Release ${code}`}</Button>
    </ListEntry>
  );
}

const sandbox = installSandbox();

test('a decision that the records of a list share waits only for what is typed of its own one', async () => {
  const parcels = ['1', '2'].map((id) => ({ id, code: `P-${id}`, fee: 100 }));
  sandbox.answer('GET', PARCELS, 200, parcels);
  sandbox.answer('POST', `${PARCELS}/1/release`, 200, {});
  const toService = globalThis.fetch;
  globalThis.fetch = (address, request) => {
    if (request?.method === 'POST') parcels.shift();
    return toService(address, request);
  };
  await renderDesk(<LateParcels />, sandbox.signInAs('fulfilment-officer'));
  await type('Fee of P-2', '200');
  await press('Release P-1');
  await pressInDialog('Confirm');
  await see('P-1: Released.');
  await waitFor(() => expect(screen.queryByLabelText('Fee of P-1')).toBeNull());
  expect(screen.getByLabelText('Fee of P-2')).toHaveDisplayValue('200');

  await press('Release P-2');
  await see('Save or undo your changes first.');
  await press('Undo changes');
  expect(screen.getByLabelText('Fee of P-2')).toHaveDisplayValue('100');
});
