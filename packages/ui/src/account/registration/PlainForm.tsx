/*
 * Lays out the short registration form from the same fields as the guided one, without section
 * headings, icons or hints. Values, errors and actions all come from the registration object, and
 * nothing is kept here.
 */
import { StyleSheet } from 'react-native';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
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

/** The bare fields, for people who know what they came for. */
export function PlainForm({ registration }: { registration: Registration }) {
  // Mistakes show only at their fields, as there is no summary above the button. A failed load of
  // the locations is reported at the top, while a load still running shows only in the placeholder
  // of the region chooser. DistrictField gets no children, so a region without districts has no
  // notice of its own here.
  return (
    <>
      <AuthLogo />
      <AuthHeading title="Create your account" />
      <ThemedText variant="bodySmall" tone="muted" style={styles.centred}>
        {registration.email}
      </ThemedText>
      {registration.locationsError && (
        // Reloading the page instead would lose what was typed, and the sign-in with Google.
        <InlineAlert
          tone="alert"
          testID="complete-registration-geo-error"
          action={{ label: 'Try again', onPress: registration.reloadLocations }}
        >
          {registration.locationsError}
        </InlineAlert>
      )}
      <FullNameField registration={registration} />
      <BirthDateField registration={registration} />
      <PhoneField registration={registration} />
      <RegionField registration={registration} />
      <DistrictField registration={registration} placeholder="Search your district or city" />
      <InvitationCodeField registration={registration} />
      <ThemedText variant="bodySmall" tone="muted" style={styles.centred}>
        You must be 18 or older to create a Vemora account.
      </ThemedText>
      <LegalLine />
      <SubmitArea registration={registration} />
    </>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
