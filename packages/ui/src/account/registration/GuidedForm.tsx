/*
 * Lays out the longer registration form: the Google address, the personal details, the place of
 * living, and the way to send it all. It holds no state: values, errors and the loaded locations
 * come in with the registration object, and the fields report changes back to that same object.
 * The locations load apart from the rest, so this form also tells how that loading stands and
 * offers to repeat it.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing } from '../../theme/tokens';
import { AuthHeading, AuthLogo } from '../authScreen/AuthScreen';
import { LegalLine } from '../authScreen/LegalLine';
import {
  BirthDateField,
  DistrictField,
  FullNameField,
  InvitationCodeField,
  PhoneField,
  RegionField,
} from './fields';
import { SubmitArea } from './SubmitArea';
import type { Registration } from './useRegistration';

/** The fields with headings and hints, for people who meet Vemora for the first time. */
export function GuidedForm({ registration }: { registration: Registration }) {
  const { values, errors, locations, locationsError, districts, reloadLocations } = registration;
  // True only when the lists have arrived and the chosen region has nothing in them. Without the
  // test for locations, a region restored from a draft would be called empty while the lists are
  // still on their way, because no districts are known then either.
  const regionIsEmpty = !!values.region && !!locations && districts.length === 0;
  // The loading line and the failure notice exclude each other, since the first needs
  // locationsError to be unset. The summary above the button counts the keys of errors, so a
  // corrected field must lose its key: one left there with an undefined value would keep the
  // summary on screen.
  return (
    <>
      <AuthLogo />
      <AuthHeading
        title="Create your account"
        subtitle="Tell us about yourself. Fill in your details below."
      />
      <GoogleAccountCard email={registration.email} />
      {registration.restored && (
        <InlineAlert tone="info" testID="registration-restored">
          Your details are still here. Check them and create your account.
        </InlineAlert>
      )}

      <ThemedText variant="heading">About you</ThemedText>
      <FullNameField registration={registration} icon="profile" helperText="Use your full name." />
      <BirthDateField registration={registration} />
      <ThemedText variant="bodySmall" tone="muted" testID="registration-age-rule">
        You must be 18 or older to create a Vemora account.
      </ThemedText>
      <PhoneField registration={registration} />

      <ThemedText variant="heading">Where you live</ThemedText>
      <ThemedText tone="muted">Choose where you live.</ThemedText>
      {!locations && !locationsError && (
        <ThemedText variant="bodySmall" tone="muted">
          Loading locations… You can fill in your other details.
        </ThemedText>
      )}
      {locationsError && (
        <>
          <InlineAlert tone="alert">{locationsError}</InlineAlert>
          <Button size="lg" variant="secondary" block onPress={reloadLocations}>
            Try again
          </Button>
        </>
      )}
      <RegionField registration={registration} icon="map" />
      <DistrictField
        registration={registration}
        icon="location"
        placeholder="Choose your district or city"
      >
        {regionIsEmpty && (
          <InlineAlert tone="alert" action={{ label: 'Try again', onPress: reloadLocations }}>
            No locations are available in this region. Try loading them again.
          </InlineAlert>
        )}
      </DistrictField>
      <InvitationCodeField
        registration={registration}
        icon="gift"
        helperText="Leave empty if you do not have a code."
      />

      <LegalLine />
      {Object.keys(errors).length > 0 && (
        <InlineAlert tone="alert" testID="registration-error-summary">
          Check the highlighted fields above.
        </InlineAlert>
      )}
      <SubmitArea registration={registration} />
    </>
  );
}

/**
 * Shows the address as text and not as a field. It isn't among the form's values, so checkDetails
 * neither reads nor judges it.
 */
function GoogleAccountCard({ email }: { email: string }) {
  const theme = useTheme();
  return (
    <Card testID="registration-google-card" style={styles.account}>
      <Icon name="mail" size={20} color={theme.textMuted} />
      <View style={styles.address}>
        <ThemedText variant="label" tone="muted">
          Your Google account
        </ThemedText>
        <ThemedText>{email}</ThemedText>
      </View>
    </Card>
  );
}

/**
 * With minWidth 0 the address column may become narrower than its text, so a long address stays
 * beside the icon instead of pushing the card wider.
 */
const styles = StyleSheet.create({
  account: { flexDirection: 'row', alignItems: 'center', gap: spacing(3) },
  address: { flex: 1, minWidth: 0 },
});
