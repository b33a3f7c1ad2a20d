import { fireEvent, render, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../../account/accountKit';
import type { CompanyInvitation, MerchantCompany } from '../../account/onboardingRecords';
import type { FormValues } from '../../onboarding/form/formValues';
import { applicationService } from '../../testing/applicationService';
import { FORM_OPTIONS } from '../../testing/formOptions';
import { showForm } from '../../testing/formSteps';
import { refusal } from '../../testing/refusal';
import { choose, nth, press, see, settle } from '../../testing/screenSteps';
import { CompanyApplicationFields } from './CompanyApplicationFields';
import { CompanyInvitations } from './CompanyInvitations';

let service: ReturnType<typeof applicationService>;
let isDown: boolean;

beforeEach(() => {
  service = applicationService();
  isDown = false;
  configureAccountKit({
    app: 'MERCHANT',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (...call) => {
      if (isDown) throw refusal(503, 'Not now.');
      return service.request(...call);
    },
  });
});

describe('invitations', () => {
  const from = (company: string, role: string, merchants: CompanyInvitation['merchants']) => ({
    memberId: company,
    company,
    role,
    merchants,
  });

  test('say what somebody would be, and go once they are answered', async () => {
    service.invite(
      from('Kintu', 'ADMIN', []),
      from('Akello', 'WORKER', 'ALL'),
      from('Okot', 'WORKER', ['Ntinda', 'Kololo']),
    );
    const onAccepted = jest.fn();
    isDown = true;
    render(<CompanyInvitations onAccepted={onAccepted} />);
    isDown = false;
    await press('Retry company invitations');
    await see('Kintu invited you as a company admin (all merchants).');
    await see('Akello invited you as a worker at all merchants.');
    await see('Okot invited you as a worker at Ntinda, Kololo.');

    const answer = (id: string) => settle(() => fireEvent.press(screen.getByTestId(id)));
    isDown = true;
    await answer('invitation-accept-Kintu');
    await see('Not now.');
    isDown = false;
    await answer('invitation-decline-Akello');
    expect(onAccepted).not.toHaveBeenCalled();
    await answer('invitation-accept-Kintu');
    expect(onAccepted).toHaveBeenCalledTimes(1);
    expect(screen.getAllByText('Accept')).toHaveLength(1);
  });
});

describe('a merchant company', () => {
  const addPayout = jest.fn(async () => {});
  const show = (values: FormValues, company: Partial<MerchantCompany> = {}, options = {}) =>
    showForm(
      (form) => (
        <CompanyApplicationFields
          {...form}
          options={{ ...FORM_OPTIONS, ...options }}
          company={{ sharedPayoutAccounts: [], merchants: [], ...company }}
          sendCode={async () => ({})}
          verify={async () => {}}
          addPayout={addPayout}
          removePayout={async () => {}}
        />
      ),
      values,
    );

  test('keeps every value of a place that one choice changes', async () => {
    const countries = [
      { id: 'uganda', name: 'Uganda' },
      { id: 'kenya', name: 'Kenya' },
    ];
    const place = { key: 'one', countryId: 'uganda', cityId: 'kampala', wardId: 'ntinda' };
    const values = show({ merchants: [place, { tradeName: 'Second' }] }, {}, { countries });
    await see('Ready to submit: 2 merchant(s). Operations will review your application.');
    fireEvent.press(nth(screen.getAllByLabelText('Country'), 0));
    fireEvent.press(screen.getByRole('menuitem', { name: 'Kenya' }));
    expect(values().merchants).toEqual([
      { key: 'one', countryId: 'kenya', cityId: '', wardId: '' },
      { tradeName: 'Second' },
    ]);
    await press('Remove merchant 1');
    expect(values().merchants).toEqual([{ tradeName: 'Second' }]);
    expect(screen.queryByText('Remove')).toBeNull();
  });

  test('gives the only country to all its places at once', async () => {
    const values = show({ merchants: [{}, {}] });
    expect(values().merchants).toEqual([{ countryId: 'uganda' }, { countryId: 'uganda' }]);
  });

  test('has an account for each place that is saved', async () => {
    show({
      payoutArrangement: 'PER_MERCHANT',
      merchants: [{ key: 'one' }, { contactMode: 'DIFFERENT' }],
    });
    await see("Save first, then verify this merchant's contacts.");
    await see("Save first, then add this merchant's payout account.");
    fireEvent.press(screen.getByRole('radio', { name: 'MTN Mobile Money' }));
    await press('Add payout account');
    expect(addPayout).toHaveBeenCalledWith(expect.objectContaining({ provider: 'MTN' }), 'one');
  });

  test('names one category where there are no pictures to choose from', async () => {
    const values = show({}, {}, { businessCategories: [] });
    await choose('Main category (optional)', 'Home and kitchen');
    expect(values().categoryId).toBe('home-kitchen');
  });

  test('that stands can’t be given more places', async () => {
    show({ merchants: [{}] }, { addMerchantsToCompanyId: 'c-1', firstProblem: 'A name.' });
    await see('Additional business locations are no longer supported.');
    await see('Before you submit: A name.');
    expect(screen.queryByText('Payout details')).toBeNull();
    expect(screen.queryByRole('button', { name: /^Remove/ })).toBeNull();
  });
});
