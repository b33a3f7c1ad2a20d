import { useMemo } from 'react';
import { call } from '../account/accountCalls';
import type { OnboardingFormOptions } from '../account/onboardingRecords';
import { Card } from '../components/Card';
import { SendOnEnter } from '../components/SendOnEnter';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { FacilityFields } from '../onboarding/facilities/FacilityFields';
import { GpsFields } from '../onboarding/place/GpsFields';
import { LocationFields } from '../onboarding/place/LocationFields';
import { FinancialAccounts } from '../payments/FinancialAccounts';
import { ContactsCard } from './ContactsCard';
import {
  FACILITY_PROFILES,
  type FacilityProfile,
  facilityPath,
  facilityPayouts,
  facilityValues,
} from './facilityProfile';
import { SaveRow } from './SaveRow';
import { useProfileForm } from './useProfileForm';
import { useSave } from './useSave';

interface Props {
  options: OnboardingFormOptions;
  facility: FacilityProfile;
  onReload: () => Promise<unknown>;
  showPayoutAccounts: boolean;
}

/** One facility: its details, its contacts and where its money goes. */
export function FacilityCard({ options, facility, onReload, showPayoutAccounts }: Props) {
  const { id, version } = facility;
  const path = facilityPath(facility);
  const edited = useProfileForm(facility, facilityValues);
  const { values, set } = edited;
  const form = { values, set };
  const save = useSave(edited, {
    send: () =>
      call<FacilityProfile>(`${path}/profile`, {
        method: 'PATCH',
        body: { ...values, expectedVersion: version },
      }),
    look: async () =>
      (await call<FacilityProfile[]>(FACILITY_PROFILES)).find((one) => one.id === id),
    onSaved: onReload,
    onConflict: onReload,
  });
  // The card of accounts reads its list for each adapter anew.
  const payouts = useMemo(() => facilityPayouts(facility), [facility]);
  return (
    <>
      <Card testID={`facility-${facility.id}`}>
        <SendOnEnter onSend={save.run}>
          <Stack gap={4}>
            <ThemedText variant="heading">
              {facility.facilityType === 'PUDO' ? 'PUDO' : 'PUDO station'}
            </ThemedText>
            <FacilityFields {...form} options={options} lockType />
            <LocationFields {...form} options={options} testID="profile-loc" />
            <GpsFields {...form} what="facility" testID="profile-gps" />
            <SaveRow s={save} />
          </Stack>
        </SendOnEnter>
      </Card>
      <ContactsCard contacts={facility.contacts} base={`${path}/contacts`} onChanged={onReload} />
      {showPayoutAccounts && (
        <Card>
          <FinancialAccounts api={payouts} mode="payout" />
        </Card>
      )}
    </>
  );
}
