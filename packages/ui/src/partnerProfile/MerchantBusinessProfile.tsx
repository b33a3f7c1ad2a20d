import { call } from '../account/accountCalls';
import type { OnboardingFormOptions } from '../account/onboardingRecords';
import { InlineAlert } from '../components/InlineAlert';
import { OptionsGate } from '../onboarding/form/OptionsGate';
import { useFormOptions } from '../onboarding/form/useFormOptions';
import { Skeleton } from '../states/Skeleton';
import { MerchantProfileForm } from './MerchantProfileForm';
import { MERCHANT_PROFILE, type MerchantProfile } from './merchantProfile';
import { RestaurantProfileForm } from './RestaurantProfileForm';
import { Shell } from './Shell';
import { useStoredRecord } from './useStoredRecord';

export interface MerchantBusinessProfileProps {
  /** Opens the application's own screen of payout accounts. */
  onOpenPayouts: () => void;
  restaurant?: boolean;
}

const WORDS = {
  merchant: {
    title: 'Business information',
    intro: "Your merchant's registered details, location, contacts and payout accounts.",
  },
  restaurant: {
    title: 'Your restaurant',
    intro: 'Your restaurant name, location and contact details.',
  },
};

/** A merchant's own details. */
export function MerchantBusinessProfile({
  onOpenPayouts,
  restaurant = false,
}: MerchantBusinessProfileProps) {
  const {
    stored: profile,
    error,
    read,
    replace,
  } = useStoredRecord<MerchantProfile>(MERCHANT_PROFILE);
  const lists = useFormOptions(() => call<OnboardingFormOptions>('/merchants/profile-options'));
  return (
    <Shell {...WORDS[restaurant ? 'restaurant' : 'merchant']} testID="merchant-business-profile">
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {!profile && <Skeleton height={200} />}
      {profile && (
        <OptionsGate {...lists}>
          {(options) => {
            const form = { options, profile, onSaved: replace, onReload: read };
            return restaurant ? (
              <RestaurantProfileForm {...form} />
            ) : (
              <MerchantProfileForm {...form} onOpenPayouts={onOpenPayouts} />
            );
          }}
        </OptionsGate>
      )}
    </Shell>
  );
}
