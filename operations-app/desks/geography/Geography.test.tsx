import { fireEvent, screen, within } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  choose,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { Geography } from './Geography';

const sandbox = installSandbox();

const open = (person: PersonId = 'ceo', params?: AppStackParams['Geography']) =>
  renderDesk(<Geography />, sandbox.signInAs(person), { route: 'Geography', params });

const inMbale = { tab: 'cities', countryId: 'uganda', cityId: 'mbale' };

/** Presses a button that every ward has. */
async function pressFor(ward: string, name: string) {
  await see(ward);
  const names = ['Nakasero', 'Kololo', 'Ntinda', 'Kisenyi'];
  await press(name, names.indexOf(ward));
}

describe('access', () => {
  test.each<[PersonId, tabs: string[]]>([
    ['country-ceo', ['Wards & delivery areas', 'Location review', 'Countries & cities']],
    ['city-manager', ['Wards & delivery areas', 'Location review']],
  ])('the %s sees the tabs of their reach', async (person, tabs) => {
    await open(person, { tab: 'cities' });
    const bar = within(await screen.findByLabelText('Geography'));
    expect(bar.getAllByRole('button')).toHaveLength(tabs.length);
    for (const name of tabs) bar.getByRole('button', { name });
  });

  test('without the module nothing opens, until it is there', async () => {
    await open('finance-officer');
    await see('Could not confirm your access to this workspace.');
    sandbox.world.people['finance-officer'].profile.modules?.push('GEOGRAPHY');
    await press('Try again');
    await see('Whole-city restrictions');
  });
});

describe('countries and cities', () => {
  test('a city is readied, confirmed and opened', async () => {
    await open('country-ceo', inMbale);
    await press('Mark ready to open');
    await see(
      'This moves the city from Not open to Ready to open. It is recorded in the audit log.',
    );
    await pressInDialog('Mark ready to open');
    await see('Mbale is not ready: Ward boundaries, Support hours.');

    for (const ward of sandbox.world.places.wardsIn('mbale')) ward.boundary = [];
    await press('Launch checklist');
    await see(
      '1 launch-critical item(s) are not ready. Marking this city ready or activating it is blocked until they are.',
    );
    await press('Confirm for this city');
    await see('Confirm Support hours for Mbale?');
    await press('Confirm');
    await see('Every launch-critical item is ready. The city can be marked ready and activated.');
    expect(
      sandbox.sentTo('POST', '/operations/cities/mbale/readiness/support-hours/review'),
    ).toEqual([{}]);

    await press('Mark ready to open');
    await pressInDialog('Mark ready to open');
    await see('Ready to open');
    await press('Open for business');
    await pressInDialog('Open for business');
    await gone('Ready to open');
    expect(sandbox.sentTo('POST', '/operations/cities/mbale/activation').at(-1)).toEqual({
      status: 'ACTIVE',
      expectedVersion: 2,
    });
  });

  test('what was refused for a country goes once its city is closed', async () => {
    await open('ceo', { tab: 'cities', countryId: 'uganda', cityId: 'kampala' });
    sandbox.answerOnce('POST', '/operations/countries/uganda/activation', 409, { error: 'No.' });
    await press('Temporarily close', 0);
    await pressInDialog('Temporarily close');
    await see('No.');
    await press('Temporarily close', 1);
    await pressInDialog('Temporarily close');
    await see('Kampala is temporarily closed.');
    expect(screen.queryByText('No.')).toBeNull();
  });

  test('a missing item leads to where it is set up', async () => {
    const desk = await open('ceo', inMbale);
    await press('Launch checklist');
    await press('Set up', 0);
    expect(desk.opened()).toEqual({ name: 'Geography', params: { ...inMbale, tab: 'zones' } });
    await see('Namakwekwe');
    await desk.goBack();
    expect(desk.opened().params).toEqual(inMbale);
    expect(button('Hide launch checklist')).toBeEnabled();
  });

  test('a change of a record that moved on waits', async () => {
    await open('ceo', { tab: 'cities', countryId: 'rwanda' });
    await press('Close permanently');
    await expectHeld(sandbox, {
      change: () => {
        for (const country of sandbox.world.places.countries) country.version += 1;
      },
      send: () => pressInDialog('Close permanently'),
    });
    expect(buttonInDialog('Close permanently')).toBeDisabled();
  });

  test('a country, its city and its ward are added', async () => {
    await open('ceo', { tab: 'cities' });
    await press('Add country');
    await type('Name', ' Tanzania ');
    await type('Time zone', 'Africa/Dar_es_Salaam');
    await type('Currency (ISO code)', 'tz');
    await see('Enter the three letters of the currency.');
    expect(button('Add')).toBeDisabled();
    await type('Currency (ISO code)', 'tzs');
    await press('Add');
    expect(sandbox.sentTo('POST', '/operations/countries')).toEqual([
      { name: 'Tanzania', currency: 'TZS', timezone: 'Africa/Dar_es_Salaam', languages: ['en'] },
    ]);

    await gone('Phone format (optional)');
    await choose('Choose country', 'Tanzania');
    await see('TZS · Africa/Dar_es_Salaam');
    await press('Add city');
    await type('New city in Tanzania', 'Arusha');
    await press('Add city');
    await gone('New city in Tanzania');
    await choose('Choose city', 'Arusha');
    await see(/^Zones 0 \(0 with boundary\) · Coverage n\/a/);
    await press('Wards');
    await see('Arusha has no wards yet.');
    await type('New ward in Arusha', 'Sekei');
    fireEvent.press(button('Add ward'));
    await type('New ward in Arusha', 'Themi');
    await see('1 ward: Sekei');
    expect(screen.getByLabelText('New ward in Arusha')).toHaveDisplayValue('Themi');
  });

  test('from its wards a city leads to where their boundaries are drawn', async () => {
    await open('country-ceo', inMbale);
    await press('Wards');
    await press('Wards & delivery areas', -1);
    await see('Namakwekwe');
  });

  test('a list that fails takes the card away, and gives back what was typed', async () => {
    const { queries } = await open('country-ceo', inMbale);
    await press('Add city');
    await type('New city in Uganda', 'Lira');
    const cities = ['GET', '/operations/cities'] as const;
    sandbox.answer(...cities, 500, { error: 'Not now.' });
    await settle(() => queries.refetchQueries({ queryKey: ['cities'] }));
    await see('Could not load countries or cities.');
    expect(screen.queryByLabelText('New city in Uganda')).toBeNull();
    sandbox.answer(...cities, 200, sandbox.world.places.cities);
    await press('Try again');
    expect((await screen.findByLabelText('New city in Uganda')).props.value).toBe('Lira');
  });
});

describe('wards', () => {
  const SQUARE = '0.34, 32.60; 0.34, 32.63; 0.37, 32.63; 0.37, 32.60';

  test('a boundary is saved as it was previewed', async () => {
    await open('city-manager');
    await pressFor('Ntinda', 'Edit boundary');
    await see('7 points added');
    await type('Coordinates', '0.34, 32.60; 0.34,');
    await type('Reason (at least 5 characters)', 'New estate');
    await press('Preview impact');
    await see('Add at least three valid points around the area.');

    await type('Coordinates', SQUARE);
    await press('Preview impact');
    await see(/^Preview: 2 of this ward's mapped merchants inside · outside: none/);
    await type('Coordinates', `${SQUARE};`);
    expect(button('Save boundary')).toBeDisabled();
    await press('Preview impact');
    await press('Save boundary');
    await see('Boundary saved.');
    await see(/^Boundary drawn \(version 2, /);
    expect(sandbox.sentTo('PUT', '/operations/geography/wards/kampala-ntinda/boundary')).toEqual([
      {
        boundary: [
          [0.34, 32.6],
          [0.34, 32.63],
          [0.37, 32.63],
          [0.37, 32.6],
        ],
        expectedVersion: 1,
        reason: 'New estate',
      },
    ]);
  });

  test('what is drawn stays while the mapped places are looked up', async () => {
    await open('city-manager');
    await press('Draw boundary', 0);
    await type('Coordinates', '0.3, 32.54; 0.31, 32.55');
    await press('Location review');
    await see('Kisenyi Market Lane');
    await press('Wards & delivery areas');
    expect(screen.getByLabelText('Coordinates')).toHaveDisplayValue('0.3, 32.54; 0.31, 32.55');
  });

  test('what is drawn stays while its city is looked up among those of its country', async () => {
    await open('ceo', { cityId: 'gulu' });
    await press('Draw boundary', 0);
    await type('Coordinates', '2.7, 32.3; 2.8, 32.3');
    await press('Countries & cities');
    await choose('Choose country', 'Uganda');
    await choose('Choose city', 'Gulu');
    await press('Wards & delivery areas');
    expect(screen.getByLabelText('Coordinates')).toHaveDisplayValue('2.7, 32.3; 2.8, 32.3');
  });

  test('an incomplete preview leads to no save, and a refusal keeps what was drawn', async () => {
    await open('city-manager');
    await pressFor('Ntinda', 'Edit boundary');
    await type('Coordinates', SQUARE);
    await type('Reason (at least 5 characters)', 'New estate');
    const preview = '/operations/geography/wards/kampala-ntinda/boundary/preview';
    const impact = { merchants_in_ward_outside: [], merchants_of_other_wards_inside: [] };
    sandbox.answerOnce('POST', preview, 200, { ...impact, truncated: true });
    await press('Preview impact');
    await see(/^The preview is incomplete/);
    expect(button('Save boundary')).toBeDisabled();

    await press('Preview impact');
    sandbox.answerOnce('PUT', '/operations/geography/wards/kampala-ntinda/boundary', 409, {
      error: 'Somebody was faster.',
    });
    await press('Save boundary');
    await see('Somebody was faster.');
    expect(screen.getByLabelText('Coordinates').props.value).toBe(SQUARE);
    await press('Close');
    expect(screen.queryByText('Somebody was faster.')).toBeNull();
  });

  test('a search and the problems narrow the list, but not away from the work', async () => {
    await open('city-manager');
    await pressFor('Ntinda', 'Restrict zone');
    await type('Find ward', ' KOL');
    await gone('Nakasero');
    await see('Kololo');
    await see('Ntinda');
    await press('Close');
    await gone('Ntinda');
    await type('Find ward', '');
    await press('Show wards with problems');
    await see('Rubaga');
    expect(screen.queryByText('Covered')).toBeNull();
  });

  test('deliveries are kept out of a ward, and let in again', async () => {
    await open('city-manager');
    await pressFor('Kololo', 'Restrict zone');
    await type('Reason (at least 10 characters)', 'Burst pipe on the road');
    await type(/^Delivery unavailable in this zone/, '2161');
    expect(button('Review restriction')).toBeDisabled();
    await type(/^Delivery unavailable in this zone/, '0.5');
    await press('Review restriction');
    await see('Restrict delivery in Kololo?');
    await press('Confirm restriction');
    await see('Delivery restriction saved.');
    const [sent] = sandbox.sentTo('POST', '/operations/geography/restrictions') as {
      endsAt: string;
    }[];
    expect(sent).toEqual({
      wardId: 'kampala-kololo',
      reason: 'Burst pipe on the road',
      endsAt: expect.stringMatching(/\.\d{3}Z$/),
    });
    expect(Date.parse(sent?.endsAt ?? '') - Date.now()).toBeGreaterThan(29 * 60_000);

    await see(/"Burst pipe on the road"$/);
    await press('Lift restriction', 0);
    await see(/^Lift the restriction in Kololo ending /);
    await type('Why lift it?', 'Repaired');
    await press('Confirm lift');
    await see('Restriction lifted.');
    await gone(/"Burst pipe on the road"$/);
  });

  test.each(['at once', 'after another press'])(
    'a restriction whose answer was lost is not made twice: opened again %s',
    async (when) => {
      await open('city-manager');
      await pressFor('Kololo', 'Restrict zone');
      await type('Reason (at least 10 characters)', 'Burst pipe on the road');
      await press('Review restriction');
      const { answer: wards, give } = heldAnswer<void>();
      const toService = globalThis.fetch;
      globalThis.fetch = async (...request) => {
        if (sandbox.writes().length) await wards;
        return toService(...request);
      };
      sandbox.loseAnswer();
      await press('Confirm restriction');
      await see(/may have gone through/);
      if (when !== 'at once') await press('Confirm restriction');
      await settle(() => give());
      // The restriction is there: their own.
      await see('This changed meanwhile. Cancel and open it again.');
      await press('Cancel');
      await press('Review restriction');
      await press('Confirm restriction');
      await see(/may have gone through, so nothing was sent/);
      expect(sandbox.writes()).toEqual(['POST /operations/geography/restrictions']);
    },
  );

  test('a City Manager asks for the whole city, and the Country CEO approves', async () => {
    await open('city-manager');
    await press('Ask the Country CEO to restrict the whole city');
    await type('Reason (at least 10 characters)', 'Curfew in the whole city');
    await press('Review restriction');
    await see('Restrict delivery in Kampala?');
    await press('Confirm restriction');
    await see('Request sent. Delivery is not restricted until approval.');
    await see('Whole-city restriction requested (pending country approval)');
    expect(screen.queryByText('Ask the Country CEO to restrict the whole city')).toBeNull();
    expect(sandbox.world.places.restrictionsIn('kampala')).toEqual([]);
    screen.unmount();

    await open('country-ceo', { cityId: 'kampala' });
    await press('Approve restriction');
    await pressInDialog('Approve restriction');
    await see(/"Curfew in the whole city"$/);
    await see('Restrict whole city');
  });

  test('a failed reading hides the wards', async () => {
    const zones = '/operations/geography/cities/kampala/zones';
    const { queries } = await open('city-manager');
    await see('Ntinda');
    sandbox.answer('GET', zones, 500, { error: 'Not now.' });
    await settle(() => queries.refetchQueries({ queryKey: ['geo-zones'] }));
    await see('Could not load wards.');
    expect(screen.queryByText('Ntinda')).toBeNull();
  });
});
