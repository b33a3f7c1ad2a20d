import type { ComponentType } from 'react';
import { type AppCode, accountKitConfig } from '../account/accountKit';
import { loadedLater } from '../states/loadedLater';
import type { ApplicantHomeProps } from './applicantHome';
import { OtherPartnerApplicantHome } from './OtherPartnerApplicantHome';

/** Applications whose applicants have a home of their own. Nobody else loads it. */
const HOMES: Readonly<Partial<Record<AppCode, ComponentType<ApplicantHomeProps>>>> = {
  RIDER: loadedLater(
    async () => (await import('./delivery/DeliveryApplicantHome')).DeliveryApplicantHome,
  ),
  PARTNER_ORG_USER: loadedLater(
    async () => (await import('./pudo/PudoApplicantHome')).PudoApplicantHome,
  ),
};

/** Where somebody applies for what the application is for, and follows the review. */
export function PartnerApplicantHome(props: ApplicantHomeProps) {
  const Home = HOMES[accountKitConfig().app] ?? OtherPartnerApplicantHome;
  return <Home {...props} />;
}
