import { call } from '../account/accountCalls';
import type { OnboardingFormOptions } from '../account/onboardingRecords';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { Stack } from '../layout/Arrange';
import { OptionsGate } from '../onboarding/form/OptionsGate';
import { useFormOptions } from '../onboarding/form/useFormOptions';
import { Skeleton } from '../states/Skeleton';
import { FacilityCard } from './FacilityCard';
import { FACILITY_PROFILES, type FacilityProfile } from './facilityProfile';
import { Shell } from './Shell';
import { useStoredRecord } from './useStoredRecord';

export interface FacilityProfileEditorProps {
  showPayoutAccounts?: boolean;
  /** Shows only this facility. */
  facilityId?: string;
}

/** The places where a partner keeps parcels. */
export function FacilityProfileEditor({
  showPayoutAccounts = true,
  facilityId,
}: FacilityProfileEditorProps) {
  const { stored, error, read } = useStoredRecord<FacilityProfile[]>(FACILITY_PROFILES);
  const lists = useFormOptions(() => call<OnboardingFormOptions>('/pudo-partners/profile-options'));
  const facilities = stored?.filter(({ id }) => facilityId === undefined || id === facilityId);
  return (
    <Shell
      title="Facility profile"
      intro={
        showPayoutAccounts
          ? "Your facility's name, location, capacity, contacts and payout accounts. PUDO routes, schedules and intercity bookings are managed by Vemora Operations."
          : 'Change your pickup point details here. To manage payment accounts, open Money.'
      }
      testID="facility-profile-editor"
    >
      {error && (
        <>
          <InlineAlert tone="alert">{error}</InlineAlert>
          <Button variant="secondary" onPress={read}>
            Try again
          </Button>
        </>
      )}
      {!stored && !error && <Skeleton height={200} />}
      {facilities?.length === 0 && !error && (
        <InlineAlert>No facility is linked to your account yet.</InlineAlert>
      )}
      {facilities && facilities.length > 0 && (
        // Out of sight after a failed read, but there: it holds what was typed.
        <Stack style={error ? { display: 'none' } : undefined}>
          <OptionsGate {...lists}>
            {(options) =>
              facilities.map((facility) => (
                <FacilityCard
                  key={facility.id}
                  {...{ options, facility, showPayoutAccounts }}
                  onReload={read}
                />
              ))
            }
          </OptionsGate>
        </Stack>
      )}
    </Shell>
  );
}
