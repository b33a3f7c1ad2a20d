import { call } from '../account/accountCalls';
import type { OnboardingFormOptions } from '../account/onboardingRecords';
import { InlineAlert } from '../components/InlineAlert';
import { OptionsGate } from '../onboarding/form/OptionsGate';
import { useFormOptions } from '../onboarding/form/useFormOptions';
import { Skeleton } from '../states/Skeleton';
import { RIDER_PROFILE, RiderForm, type RiderProfile } from './RiderForm';
import { Shell } from './Shell';
import { useStoredRecord } from './useStoredRecord';

export interface RiderProfileEditorProps {
  /** Called after every successful save. */
  onProfileSaved?: () => void;
}

/** A delivery partner's own details. */
export function RiderProfileEditor({ onProfileSaved }: RiderProfileEditorProps) {
  const { stored: profile, error, read, replace } = useStoredRecord<RiderProfile>(RIDER_PROFILE);
  const lists = useFormOptions(() =>
    call<OnboardingFormOptions>('/delivery-partners/profile-options'),
  );
  return (
    <Shell
      title="Your details"
      intro="Edit your name, vehicle and delivery areas."
      testID="rider-profile-editor"
    >
      {error && (
        <InlineAlert tone="alert" action={{ label: 'Try again', onPress: read }}>
          {error}
        </InlineAlert>
      )}
      {!profile && !error && <Skeleton height={200} />}
      {profile && (
        <OptionsGate {...lists}>
          {(options) => (
            <RiderForm
              options={options}
              profile={profile}
              onSaved={(saved) => {
                replace(saved);
                onProfileSaved?.();
              }}
              onConflict={read}
            />
          )}
        </OptionsGate>
      )}
    </Shell>
  );
}
