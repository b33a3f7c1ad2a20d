import type { OnboardingApplication } from '../account/onboardingRecords';
import { loadedLater } from '../states/loadedLater';
import { ApplicationCard, type ApplicationCardProps } from './ApplicationCard';
import { isEditable } from './applicationTables';
import { RejectedApplication } from './RejectedApplication';

/** Only merchants need it. */
const MerchantRegistration = loadedLater(
  async () => (await import('../onboarding/merchant/MerchantRegistration')).MerchantRegistration,
);

const REJECTED_SHOWN = 3;

const isRejected = ({ status }: OnboardingApplication) => status === 'REJECTED';

/** A new company is registered in steps; one that stands is changed in a card. */
const isRegistration = (application: OnboardingApplication) =>
  application.kind === 'MERCHANT_COMPANY' &&
  !application.data?.companyId &&
  isEditable(application);

/** Those that may still come to something. */
export const openApplications = (applications: readonly OnboardingApplication[] = []) =>
  applications.filter((application) => !isRejected(application));

interface Props extends Pick<ApplicationCardProps, 'onChange' | 'onCheck'> {
  applications: readonly OnboardingApplication[];
}

/** The open applications of somebody, to fill in or to follow. */
export const ApplicationCards = ({ applications, onChange, onCheck }: Props) =>
  openApplications(applications).map((application) =>
    isRegistration(application) ? (
      <MerchantRegistration
        key={application.applicationId}
        application={application}
        onChange={onChange}
      />
    ) : (
      <ApplicationCard
        key={application.applicationId}
        application={application}
        onChange={onChange}
        onCheck={onCheck}
      />
    ),
  );

/** The first applications that were turned down, with what can be done about them. */
export const RejectedApplications = ({ applications, onCheck }: Omit<Props, 'onChange'>) =>
  applications
    .filter(isRejected)
    .slice(0, REJECTED_SHOWN)
    .map((application) => (
      <RejectedApplication
        key={application.applicationId}
        application={application}
        onChange={onCheck}
      />
    ));
