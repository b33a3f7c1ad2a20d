import type { OnboardingApplication } from '../account/onboardingRecords';

const COMPANIES: readonly string[] = ['DELIVERY_COMPANY', 'PUDO_COMPANY', 'MERCHANT_COMPANY'];

/** What an application's card is headed with. */
export function applicationTitle({
  kind,
  data,
  deliveryCompany,
  facilityCompany,
}: OnboardingApplication): string {
  if (kind === 'DELIVERY_COMPANY' && deliveryCompany?.changeForOrganizationId) {
    return 'Add or change vehicles';
  }
  if (kind === 'PUDO_COMPANY' && facilityCompany?.addFacilitiesToOrganizationId) {
    return 'Add PUDO stations';
  }
  if (COMPANIES.includes(kind)) {
    return `${data?.ownershipType === 'INDIVIDUAL' ? 'Individual' : 'Business'} application`;
  }
  return kind === 'PUDO_OPERATOR' ? 'Your PUDO application' : 'Your application';
}
