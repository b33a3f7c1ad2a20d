import { useState } from 'react';
import type {
  ApplicationContacts,
  FacilityCompany,
  OnboardingFormOptions,
} from '../../account/onboardingRecords';
import { Select } from '../../components/Select';
import { Stack } from '../../layout/Arrange';
import { PartnerOwnershipFields } from '../../onboarding/business/PartnerOwnershipFields';
import { type FormFields, type FormValues, string } from '../../onboarding/form/formValues';
import type { CompanyCalls } from '../company/companyCalls';
import { PartnerContacts } from '../company/PartnerContacts';
import { DeliveryApplicationStage } from '../delivery/DeliveryApplicationStage';
import type { ChosenPoint } from './chosenPoint';
import { PickupPointsStage } from './PickupPointsStage';
import { PudoPaymentStage } from './PudoPaymentStage';
import { PudoReview } from './PudoReview';
import { editPudoFacility, pudoFacilities } from './pudoDraft';
import { useAccountRemoval } from './useAccountRemoval';

interface Props extends FormFields, CompanyCalls {
  options: OnboardingFormOptions;
  /** Computes the next values from the latest ones. */
  setValues: (update: (values: FormValues) => FormValues) => void;
  /** Which of `PUDO_STAGE_TITLES` shows. */
  stage: number;
  /** What the service holds beside the form. */
  view?: FacilityCompany | null;
  /** Those of the company itself. */
  contacts?: ApplicationContacts | null;
}

/** The form of a company that runs pickup points, one stage at a time. It stays mounted from stage to stage. */
export function FacilityCompanyFields({
  options,
  values,
  set,
  setValues,
  stage,
  view,
  contacts,
  ...calls
}: Props) {
  const form = { values, set };
  const [held, choose] = useState(0);
  const removal = useAccountRemoval(calls.removePayout);

  const points = pudoFacilities(values);
  const position = Math.max(0, Math.min(held, points.length - 1));
  const isAddition = !!view?.addFacilitiesToOrganizationId;
  const arrangement = string((isAddition ? view : values)?.payoutArrangement);

  const chooser = points.length > 1 && (
    <Select
      label="Choose a pickup point"
      options={points.map(({ facilityName }, index) => ({
        value: index,
        label: `${index + 1}. ${string(facilityName) || 'New pickup point'}`,
      }))}
      value={position}
      onValueChange={choose}
      testID="hco-station-select"
    />
  );

  const point = points[position];
  const key = string(point?.key);
  const chosen: ChosenPoint | undefined = point && {
    position,
    key,
    saved: view?.facilities?.find((facility) => facility.key === key),
    form: {
      values: point,
      set: (field: string, value: unknown) =>
        setValues((now) => editPudoFacility(now, position, field, value, key || undefined)),
    },
  };

  return (
    <Stack testID="hco-form">
      {stage === 0 && !isAddition && (
        <>
          <PartnerOwnershipFields {...form} options={options} prefix="hco" plainPudo />
          <PartnerContacts
            {...form}
            contacts={contacts}
            sendCode={calls.sendCode}
            verify={calls.verify}
            prefix="hco"
          />
        </>
      )}
      {stage === 1 && (
        <PickupPointsStage
          {...{ options, chooser, chosen, choose, setValues, calls }}
          count={points.length}
          fewest={view?.minFacilities ?? 1}
        />
      )}
      {/* An account that is typed but not added yet stays for whoever comes back for it. */}
      <DeliveryApplicationStage visible={stage === 2}>
        <PudoPaymentStage
          {...{ form, view, isAddition, arrangement, chooser, chosen, calls, removal }}
        />
      </DeliveryApplicationStage>
      {stage === 3 && <PudoReview {...{ values, view, arrangement, isAddition }} />}
    </Stack>
  );
}
