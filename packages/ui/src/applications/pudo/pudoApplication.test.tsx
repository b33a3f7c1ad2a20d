import { fireEvent, render, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../../account/accountKit';
import { applicationService } from '../../testing/applicationService';
import { button, choose, pick, press, see, settle, type } from '../../testing/screenSteps';
import { PartnerApplicantHome } from '../PartnerApplicantHome';

test('somebody applies to keep parcels, mends what the reviewer asks for, and is let in', async () => {
  const service = applicationService();
  const onApproved = jest.fn();
  configureAccountKit({
    app: 'PARTNER_ORG_USER',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: service.request,
  });
  render(
    <PartnerApplicantHome onOpenSecurity={() => {}} onSignOut={() => {}} onApproved={onApproved} />,
  );
  await press('I own it');

  await see('Step 1 of 4');
  await type('Your full name', 'Grace Namuli');
  await pick('Same as my Vemora account');
  await press('Save and continue');

  await press('Add another pickup point');
  await type('Name of your pickup point', 'Ntinda kiosk');
  await choose('City or town', 'Kampala');
  await press('Save');
  await see('Where is your pickup point?');
  await press('Save and continue');

  await pick('One account for all pickup points');
  await settle(() => {});
  await pick('MTN Mobile Money');
  await type('Mobile money number', '0701234567');
  await press('Add payout account');
  await see(/^MTN Mobile Money: /);
  await press('Save and continue');

  await see('1. Ntinda kiosk');
  await press('Send application');
  await see('Application received');
  // Its card went before its last write had ended.
  expect(button('Sign-in & security')).toBeEnabled();

  const { applicationId = '' } = service.people.applications[0] ?? {};
  service.review(applicationId, {
    status: 'MORE_INFORMATION_REQUIRED',
    reviewNote: 'Which floor?',
  });
  await press('Check status');
  await see('Which floor?');
  await settle(() => fireEvent.press(screen.getByRole('button', { name: 'Check and send' })));
  await press('Send again');
  await see('Application received');

  service.review(applicationId, { status: 'APPROVED' });
  await press('Check status');
  expect(onApproved).toHaveBeenCalledWith(expect.objectContaining({ token: 'partner-token' }));
});
