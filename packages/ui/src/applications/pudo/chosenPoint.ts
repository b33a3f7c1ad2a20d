import type { CompanyPlace } from '../../account/onboardingRecords';
import type { FormFields } from '../../onboarding/form/formValues';

/** The pickup point that somebody is at. */
export interface ChosenPoint {
  /** In the list, counted from 0. */
  position: number;
  /** Empty until the service knows it. */
  key: string;
  /** What the service holds of it beside the form. */
  saved: CompanyPlace | undefined;
  form: FormFields;
}
