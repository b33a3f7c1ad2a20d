import { fireEvent, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, nth, press, pressInDialog, see, settle, type } from '../../../testing/steps';
import { LocationsTab } from './LocationsTab';

const sandbox = installSandbox();
const LIST = '/operations/geography/location-submissions';
const GATE = 'Ntinda Shopping Centre, back gate';
const GATE_REVIEW = `${LIST}/place-1/review`;

const open = (params?: AppStackParams['Geography']) =>
  renderDesk(<LocationsTab />, sandbox.signInAs('country-ceo'), { route: 'Geography', params });

/** Opens the details of one of the listed places. */
async function openPlace(place: number) {
  const buttons = await screen.findAllByRole('button', {
    name: 'Review location',
    disabled: false,
  });
  await settle(() => fireEvent.press(nth(buttons, place)));
}

test('a place is merged into the approved one that it repeats', async () => {
  await open();
  await openPlace(0);
  await see('Possible duplicate: Ntinda Shopping Centre (21 m), Ntinda taxi stage (29 m)');
  await see(
    /^Ntinda Shopping Centre, Ntinda Road, Ntinda · captured .* · GPS accuracy 6 m · linked to merchant$/,
  );
  expect(button('Approve')).toBeEnabled();
  await type('Review reason', ' four ');
  for (const name of ['Reject', 'Merge into Ntinda Shopping Centre', /taxi stage$/]) {
    expect(button(name)).toBeDisabled();
  }
  await type('Review reason', ' Same building ');
  await press('Merge into Ntinda Shopping Centre');
  await see(`merge: ${GATE}?`);
  await see('Merge into Ntinda Shopping Centre. Same building');
  await pressInDialog('Confirm decision');
  await gone(GATE);
  expect(sandbox.sentTo('POST', GATE_REVIEW)).toEqual([
    { decision: 'MERGE', note: 'Same building', mergeIntoId: 'place-8', expectedVersion: 1 },
  ]);
  expect(screen.queryByLabelText('Review reason')).toBeNull();
});

test('an approved place is published, marked stale and checked again', async () => {
  await open();
  await openPlace(1);
  await see('No approved road within 100 m');
  await press('Approve');
  await pressInDialog('Confirm decision');
  await gone('Kisenyi Market Lane');
  expect(sandbox.sentTo('POST', `${LIST}/place-2/review`)).toEqual([
    { decision: 'APPROVE', expectedVersion: 1 },
  ]);

  await press('Approved');
  await openPlace(0);
  await see('Verified, not published');
  await press('Publish');
  await pressInDialog('Confirm decision');
  await gone('Close details');
  await openPlace(0);
  await see('Published');
  expect(screen.queryByText('Publish')).toBeNull();
  await type('Review reason', 'Road works');
  await press('Mark stale');
  await see('mark stale: Kisenyi Market Lane?');
  await pressInDialog('Confirm decision');
  await gone('Published');
  await openPlace(0);
  await see(/stale: "Road works"$/);
  button('Re-verify');
  expect(sandbox.sentTo('POST', `${LIST}/place-2/lifecycle`)).toEqual([
    { action: 'PUBLISH', expectedVersion: 2 },
    { action: 'MARK_STALE', reason: 'Road works', expectedVersion: 3 },
  ]);
});

test('a decision is held once the place has changed, and a refusal keeps the note', async () => {
  await open();
  await openPlace(0);
  await type('Review reason', 'Fine');
  await press('Approve');
  await expectHeld(sandbox, {
    change: () => {
      const [place] = sandbox.world.fieldMapping.places;
      if (place) place.version = 2;
    },
    send: () => pressInDialog('Confirm decision'),
    says: /^The location changed\. Open it again\.$/,
  });
  expect(screen.getByRole('button', { name: 'Confirm decision' })).toBeDisabled();
  await pressInDialog('Cancel');

  sandbox.answer('POST', GATE_REVIEW, 403, { error: 'You mapped this yourself.' });
  await press('Approve');
  await pressInDialog('Confirm decision');
  await see('You mapped this yourself.');
  expect(screen.getByDisplayValue('Fine')).toBeOnTheScreen();
  await press('Close details');
  expect(screen.queryByText('You mapped this yourself.')).toBeNull();
  expect(sandbox.sentTo('POST', GATE_REVIEW)).toMatchObject([{ expectedVersion: 2 }]);
});

test('pages, another status, and a failed reading without any rows', async () => {
  await open();
  await see('Page 1 of 2');
  await press('Next');
  await see('Laroo Primary School');
  await press('Rejected');
  await see('Page 1 of 1');
  await openPlace(0);
  await see(/· "A private home is no landmark\."$/);
  expect(screen.queryByLabelText('Review reason')).toBeNull();

  sandbox.answer('GET', `${LIST}?status=MERGED&page=1`, 500, { error: 'Out of order.' });
  await press('Merged');
  await see('Could not load location reviews.');
  expect(screen.queryByText(/Nothing here|Page/)).toBeNull();
});

test('a copied address leads to the open place', async () => {
  await open({ status: 'APPROVED', placeId: 'place-8' });
  await see(/^published /);
  button('Mark stale');
});

test('photos open outside, and only from safe addresses', async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const [place] = sandbox.world.fieldMapping.places;
  Object.assign(place ?? {}, { photos: ['https://files.test/1.jpg', 'app://open'] });
  await open();
  await openPlace(0);
  screen.getByLabelText(`Photo of ${GATE}`);
  await press('Photo 1');
  await press('Photo 2');
  await see('This link cannot be opened.');
  expect(opened.mock.calls).toEqual([['https://files.test/1.jpg']]);
});
