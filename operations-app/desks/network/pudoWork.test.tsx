import { screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { createBatchTrip } from '../../api/network/pudoRuns';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../testing/steps';
import { PudoBatchTripsPanel } from './PudoBatchTripsPanel';
import { RiderReleasesPanel } from './riderReleases/RiderReleasesPanel';
import { PudoCollectionsBoard } from './uncollectedParcels/PudoCollectionsBoard';

const sandbox = installSandbox();
const open = (panel: ReactElement) => renderDesk(panel, sandbox.signInAs('city-manager'));

describe('PUDO runs', () => {
  const RUNS = '/operations/pudo-batch-trips';
  const SHOES = /^Order 00001043 → Kisenyi Stationery · P-1043-1$/;
  const FRUIT = /^Order 00001041 → Ntinda Corner Shop/;

  test('the parcels that show are sent in the order of the choice, and come back', async () => {
    await open(<PudoBatchTripsPanel />);
    await see('Run 5e0c71d9 · IN_PROGRESS · 3 stops');
    expect(screen.queryByRole('button', { name: SHOES })).toBeNull();
    await type('City id', ' kampala ');
    await press(SHOES);
    await press(FRUIT);

    await type('City id', 'jinja');
    await see('No parcel waits for a run in this city.');
    expect(button('Create run')).toBeDisabled();
    await type('City id', ' kampala ');
    await see(SHOES);
    await press('Create run');
    await gone(SHOES);
    expect(button('Create run')).toBeDisabled();
    expect(sandbox.sentTo('GET', `${RUNS}/pool?cityId=kampala`).length).toBeGreaterThan(0);
    expect(sandbox.sentTo('POST', RUNS)).toEqual([
      { cityId: 'kampala', legIds: ['leg-6', 'leg-9'] },
    ]);

    await press('Cancel run');
    await see(/ · CANCELLED · 4 stops$/);
    await see(SHOES);
  });

  test('a failure keeps the choice and says why', async () => {
    await open(<PudoBatchTripsPanel />);
    await type('City id', 'kampala');
    await press(SHOES);
    await type('Tricycle delivery partner id (optional)', ' rider-1 ');
    await press('Create run');
    await see('"rider-1" drives no tricycle in this city.');
    expect(button('Create run')).toBeEnabled();
  });

  test('a parcel that a colleague has sent off leaves the list with the refusal', async () => {
    await open(<PudoBatchTripsPanel />);
    await type('City id', 'kampala');
    await press(SHOES);
    await createBatchTrip({ cityId: 'kampala', legIds: ['leg-6'] });
    await press('Create run');
    await see('A parcel of this run is on its way already.');
    await gone(SHOES);
    expect(button('Create run')).toBeDisabled();
  });
});

describe('releases', () => {
  test('a delivery partner is released, and counted', async () => {
    await open(<RiderReleasesPanel />);
    await see(
      'Delivery Partner rider-2: 3 · by merchant 2, operator 1 · TOO_LATE 2, RIDER_UNRESPONSIVE 1',
    );
    await see('Merchant merchant released delivery partners 2× · TOO_LATE 2');
    expect(button('Release delivery partner')).toBeDisabled();
    await type('Fulfillment group id', ' group-1002-1 ');
    await choose('Why?', 'Other (say why)');
    await type('Say briefly why', ' ');
    expect(button('Release delivery partner')).toBeDisabled();
    await type('Say briefly why', 'Stands still');
    await choose('Why?', 'Safety');
    await press('Release delivery partner');
    await see('Released — the delivery is offered to delivery partners again.');
    await see(/^Delivery Partner rider-2: 4 · .*SAFETY 1$/);
    // A note that no longer shows says nothing.
    expect(
      sandbox.sentTo('POST', '/operations/fulfillment-groups/group-1002-1/release-rider'),
    ).toEqual([{ reasonCode: 'SAFETY' }]);

    await type('Fulfillment group id', 'group-1001-1');
    await press('Release delivery partner');
    await see(/^Delivery Partner .*SAFETY/);
    expect(
      sandbox.sentTo('POST', '/operations/fulfillment-groups/group-1001-1/release-rider'),
    ).toEqual([{ reasonCode: 'SAFETY' }]);
  });
});

describe('collections', () => {
  const DEADLINES = '/operations/pudo-collections/deadlines';

  test('each group is counted whole, and its first cases are named', async () => {
    const expired = Array.from({ length: 23 }, (_, index) => ({
      case_id: `case-${index}`,
      order_id: `order-${index}`,
      station_id: 'pudo-101',
      deadline_local_date: null,
      last_error: index ? null : 'No agent found',
    }));
    sandbox.answer('GET', DEADLINES, 200, { expired });
    await open(<PudoCollectionsBoard />);
    await see('Collection window ended (23)');
    await see('Order order-0 · PUDO pudo-101 · - · No agent found');
    expect(screen.getAllByText(/^Order order-/)).toHaveLength(20);
    await see('Exceptions (0)');
  });

  test('a failed read counts nothing', async () => {
    sandbox.answer('GET', DEADLINES, 500, { error: 'Out of order.' });
    await open(<PudoCollectionsBoard />);
    await see('Out of order.');
    expect(screen.queryByText(/\(0\)$/)).toBeNull();
  });
});
