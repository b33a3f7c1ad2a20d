import { screen, waitFor } from '@testing-library/react-native';
import type { OfferPage } from '../../../api/promotions/platformEvents';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import {
  button,
  choose,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../../testing/steps';
import { PlatformCampaignsPanel } from './PlatformCampaignsPanel';

const sandbox = installSandbox();
const EVENTS = '/operations/campaigns';
const open = () => renderDesk(<PlatformCampaignsPanel />, sandbox.signInAs('country-ceo'));
const manage = async (event: string) => {
  await gone('Loading events…');
  await choose('Manage event', event);
};
const sent = () => sandbox.sentTo('POST', EVENTS);
const value = (label: string) => screen.getByLabelText(label).props.value;

test('an event whose answer can’t be read is not made twice', async () => {
  await open();
  await press('Create a new event');
  await type('Name', 'Harvest');
  await type('Starts (Uganda time, YYYY-MM-DDTHH:mm)', '2031-01-02T08:00');
  await type('Ends (Uganda time, YYYY-MM-DDTHH:mm)', '2031-01-09T20:00');
  sandbox.loseAnswer(() => new Response('<html>', { status: 200 }));
  await press('Create draft');
  await see(/^Could not read the answer\. It may have gone through/);
  await press('Create draft');
  await see(/^The last one may have gone through/);
  expect(sent()).toHaveLength(1);
});

test('an event runs from its draft to its end', async () => {
  await open();
  await press('Create a new event');
  await type('Name', 'Harvest');
  await type('Starts (Uganda time, YYYY-MM-DDTHH:mm)', '2031-01-02T08:00');
  await type('Ends (Uganda time, YYYY-MM-DDTHH:mm)', 'later');
  await press('Create draft');
  await see('Give both times as YYYY-MM-DDTHH:mm, in Uganda time.');
  await type('Ends (Uganda time, YYYY-MM-DDTHH:mm)', '2031-01-09T20:00');
  await press('Create draft');
  await manage('Harvest · draft');
  await see('DRAFT · 2031-01-02 08:00 to 2031-01-09 20:00, Uganda time');
  expect(value('Name')).toBe('');
  expect(sent().at(-1)).toEqual({
    action: 'create',
    name: 'Harvest',
    kind: 'SEASONAL_DISCOUNT',
    startsAt: '2031-01-02T08:00',
    endsAt: '2031-01-09T20:00',
  });

  // A share and a budget that are typed for one funding must not go out with another.
  await choose('Discount funding', 'Co-funded');
  await type('Minimum discount (%)', '10');
  await type('Vemora share of discount (%)', '40');
  await type('Budget authorization / publishing reason', 'Board');
  expect(button('Review and publish')).toBeDisabled();
  await type('Authorized Vemora subsidy budget (UGX)', '500000');
  await screen.findByRole('button', { name: 'Review and publish', disabled: false });
  await choose('Discount funding', 'Store-funded');
  await choose(
    'Eligible category (none selected = all eligible retail/restaurant categories)',
    'Fashion › Shoes',
  );
  await press('Add category');
  await see('Shoes');
  await press('Review and publish');
  await see(
    'Funding: Store-funded; minimum discount 10%; Vemora share 0%; budget UGX 0; 1 selected categories. Reason: Board. Approved offers reserve their maximum subsidy.',
  );
  await pressInDialog('Confirm');
  await see('Campaign action saved.');
  expect(sent().at(-1)).toMatchObject({
    action: 'publish',
    funding: 'MERCHANT',
    minimumDiscountPercent: '10',
    vemoraSharePercent: '0',
    subsidyBudget: '0',
    categoryIds: ['shoes'],
    reason: 'Board',
  });

  // Why it was published is no reason for what follows.
  await press('Close enrollment');
  await see('Reason: Not provided. Existing orders and approved subsidy commitments are retained.');
  await pressInDialog('Confirm');
  await press('Reopen enrollment');
  await pressInDialog('Confirm');
  await see('Close enrollment');
  await type('Reason for review or cancellation', ' ');
  expect(button('Cancel event')).toBeDisabled();
  await type('Reason for review or cancellation', 'Rain');
  await press('Cancel event');
  await pressInDialog('Confirm');
  await gone('Cancel event');
});

test('an offer is decided only as it was seen', async () => {
  const { queries } = await open();
  await manage('Weekend flash sale · closed');
  await press('Open offer', 0);
  await see(/^Regular price UGX 5000.00 · Vemora pays UGX 1000.00 per unit/);
  expect(button('Approve')).toBeDisabled();
  await type('Reason for this offer decision', 'Good price');
  await press('Approve');
  await see('Approve Rolex with two eggs from Mama Rose Kitchen?');

  const [[, page] = []] = queries.getQueriesData<OfferPage>({
    queryKey: ['ops-platform-enrollments'],
  });
  const [offer, ...others] = page?.rows ?? [];
  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', `${EVENTS}?campaignId=event-3&offset=0`, 200, {
        rows: [{ ...offer, campaign_price: '1.00' }, ...others],
      }),
    send: () => pressInDialog('Confirm'),
  });
  expect(button('Confirm')).toBeDisabled();
  await press('Cancel');

  sandbox.answerOnce('POST', EVENTS, 409, { error: 'The budget is used up.' });
  await press('Approve');
  await see(/^Customer pays UGX 1.00; maximum subsidy commitment/);
  await pressInDialog('Confirm');
  await see('The budget is used up.');
  await press('Confirm');
  await see('Campaign action saved.');
  expect(value('Reason for this offer decision')).toBe('');
  expect(sent().at(-1)).toEqual({
    action: 'review',
    campaignId: 'event-3',
    enrollmentId: offer?.enrollment_id,
    decision: 'approve',
    reason: 'Good price',
  });
});

test('an event that has ended offers nothing, and pages lead on and back', async () => {
  await open();
  await manage('Independence Day deals · open');
  await see(/^Ended · /);
  expect(screen.queryByText('Cancel event')).toBeNull();
  expect(screen.queryByText('Close enrollment')).toBeNull();
  await press('Open offer', 0);
  await see(/^Issued units 0/);
  expect(screen.queryByLabelText('Reason for this offer decision')).toBeNull();

  await choose('Manage event', 'New Year market · open');
  await press('Next page');
  await press('Previous page');
  await see('Next page');
});

test('an event that ends while it is on the screen takes no further action', async () => {
  const { queries } = await open();
  await manage('Independence Day deals · open');
  await see(/^Ended · /);
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  await settle(() => {
    // As it was read long before its end.
    queries.setQueryData(['ops-platform-events'], (events) => [...(events as object[])], {
      updatedAt: 1,
    });
  });
  await press('Close enrollment');
  await see(/^Ended · /);
  expect(screen.queryByText('Confirm')).toBeNull();
});

test('events that fail hide the event, and give back what was typed', async () => {
  const { queries } = await open();
  await manage('Back to school · draft');
  await type('Minimum discount (%)', '15');
  const listed = queries.getQueryData(['ops-platform-events']);
  sandbox.answer('GET', EVENTS, 500, { error: 'Not now.' });
  await settle(() => queries.refetchQueries({ queryKey: ['ops-platform-events'] }));
  await see('Could not load the events.');
  expect(screen.queryByLabelText('Minimum discount (%)')).toBeNull();
  sandbox.answer('GET', EVENTS, 200, listed);
  await settle(() => queries.refetchQueries({ queryKey: ['ops-platform-events'] }));
  expect(value('Minimum discount (%)')).toBe('15');
});
