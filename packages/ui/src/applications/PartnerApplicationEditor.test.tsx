import { render } from '@testing-library/react-native';
import { onboardingApi } from '../account/onboardingApi';
import { installApplications } from '../testing/installApplications';
import { see, type } from '../testing/screenSteps';
import { PartnerApplicationEditor } from './PartnerApplicationEditor';

installApplications('OPERATOR');

test('the application with the given id opens; one that is gone is told', async () => {
  const { applicationId } = await onboardingApi.start('operator', {});
  const { rerender } = render(<PartnerApplicationEditor applicationId={applicationId} />);
  await see('Your application');
  await type('Your full name', 'Grace');
  rerender(<PartnerApplicationEditor applicationId="another" />);
  await see('This application is no longer there.');
});
