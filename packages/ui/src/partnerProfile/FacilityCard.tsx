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
import { type FacilityProfile, facilityPath, facilityPayouts } from './facilityProfile';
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
  const { version } = facility;
  const path = facilityPath(facility);
  const { values, set, changes, wasSent } = useProfileForm(version, {
    ...facility,
    locationConfirmed: true,
    capacity: facility.capacity ?? '',
  });
  const form = { values, set };
  const save = useSave(
    () =>
      call(`${path}/profile`, { method: 'PATCH', body: { ...values, expectedVersion: version } }),
    () => {
      wasSent(values);
      return onReload();
    },
    { changes, onConflict: onReload },
  );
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
