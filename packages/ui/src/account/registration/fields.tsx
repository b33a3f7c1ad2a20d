/*
 * Holds the inputs that both registration forms are built from. Each field reads its value and
 * error from the registration object and hands every change back to it, so none keeps a copy that
 * could differ from what is sent. All of them stop taking input while the registration is locked.
 * Text inputs show their error themselves; the choosers have it placed below them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { InlineAlert } from '../../components/InlineAlert';
import { Select } from '../../components/Select';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing } from '../../theme/tokens';
import { birthDateYears, MONTH_NAMES } from '../registrationRules';
import type { Registration } from './useRegistration';

interface FieldProps {
  registration: Registration;
  icon?: IconName;
  helperText?: string;
}

/**
 * Renders nothing without a message, so callers can pass an error that may be undefined.
 */
const FieldError = ({ children }: { children?: string }) =>
  children ? <InlineAlert tone="alert">{children}</InlineAlert> : null;

/**
 * The rest of the props, icon and helperText, go to the input first; the settings below come later
 * and would win over a prop of the same name.
 */
export function FullNameField({ registration, ...look }: FieldProps) {
  return (
    <TextInput
      {...look}
      label="Full name"
      placeholder="e.g. Sarah Namukasa"
      autoCapitalize="words"
      autoComplete="name"
      textContentType="name"
      value={registration.values.fullName}
      onChangeText={(text) => registration.type('fullName', text)}
      editable={!registration.locked}
      error={registration.errors.fullName}
    />
  );
}

/**
 * The list is the same for every month, so 31 can be chosen together with February. The date is
 * judged as a whole in checkDetails, not here.
 */
const DAYS = Array.from({ length: 31 }, (_, index) => {
  const day = String(index + 1);
  return { value: day, label: day };
});
/**
 * January is '1', not '0' or '01'. A date restored from a draft is brought to the same form, so
 * that it finds its option.
 */
const MONTHS = MONTH_NAMES.map((label, index) => ({ value: String(index + 1), label }));

/**
 * Three choosers make one value. Each passes on only the part that changed, and chooseBirthDate
 * has to join it with the other two. There is one error for the whole date, shown once below the
 * year.
 */
export function BirthDateField({ registration }: FieldProps) {
  const theme = useTheme();
  const { values, errors, locked, chooseBirthDate } = registration;
  const { day, month, year } = values.dateOfBirth;
  return (
    <View role="group" aria-label="Date of birth" style={styles.group}>
      <View style={styles.caption}>
        <Icon name="calendar" size={18} color={theme.textMuted} />
        <ThemedText variant="label">Date of birth</ThemedText>
      </View>
      <View style={styles.dayAndMonth}>
        <View style={styles.day}>
          <Select
            label="Day"
            placeholder="Choose day"
            options={DAYS}
            value={day}
            onValueChange={(chosen) => chooseBirthDate({ day: chosen })}
            disabled={locked}
          />
        </View>
        <View style={styles.day}>
          <Select
            label="Month"
            placeholder="Choose month"
            options={MONTHS}
            value={month}
            onValueChange={(chosen) => chooseBirthDate({ month: chosen })}
            disabled={locked}
          />
        </View>
      </View>
      <Select
        label="Year"
        placeholder="Choose year"
        searchable
        options={birthDateYears().map((label) => ({ value: label, label }))}
        value={year}
        onValueChange={(chosen) => chooseBirthDate({ year: chosen })}
        disabled={locked}
      />
      <FieldError>{errors.dateOfBirth}</FieldError>
    </View>
  );
}

/**
 * Takes its icon and hint from here, not from the caller: an icon or helperText passed in has no
 * effect. The limit of 20 characters leaves room for spaces, as '+256 701 234 567' has 16. The
 * text is kept as typed and normalized only when the details are checked.
 */
export function PhoneField({ registration }: FieldProps) {
  return (
    <TextInput
      label="Phone number"
      placeholder="0701 234 567"
      icon="phone"
      helperText="Use 0, 256 or +256. No code will be sent."
      keyboardType="phone-pad"
      autoComplete="tel"
      textContentType="telephoneNumber"
      maxLength={20}
      value={registration.values.phoneNumber}
      onChangeText={(text) => registration.type('phoneNumber', text)}
      editable={!registration.locked}
      error={registration.errors.phoneNumber}
    />
  );
}

/**
 * The key of the region is the value and its name only the label. With strict locations the
 * chooser stays closed until the lists are there; in the other modes it can be opened before that,
 * but has no options yet.
 */
export function RegionField({ registration, icon }: FieldProps) {
  const { mode, values, errors, locked, locations, locationsError } = registration;
  // Used only while there are no locations, to tell a failed load from one that still runs.
  const unloaded = locationsError ? 'Locations not loaded' : 'Loading…';
  return (
    <View style={styles.group}>
      <Select
        label="Region"
        icon={icon}
        placeholder={locations ? 'Select your region' : unloaded}
        options={(locations?.regions ?? []).map(({ region, name }) => ({
          value: region,
          label: name,
        }))}
        value={values.region}
        onValueChange={registration.chooseRegion}
        disabled={locked || (mode.strictLocations && !locations)}
      />
      <FieldError>{errors.region}</FieldError>
    </View>
  );
}

interface DistrictFieldProps extends FieldProps {
  /** Shown once a region is chosen. */
  placeholder: string;
  /** Stands between the chooser and its error. */
  children?: ReactNode;
}

/**
 * Depends on the region: the chooser opens only once a region is chosen and the locations are
 * loaded, whatever the mode. The options are the districts that the registration object offers, so
 * this field does no filtering by region itself.
 */
export function DistrictField({ registration, icon, placeholder, children }: DistrictFieldProps) {
  const { values, errors, locked, locations, districts } = registration;
  // An empty string means that no region is chosen; the placeholder, the empty text and the lock
  // all follow from it.
  const regionChosen = values.region !== '';
  return (
    <View style={styles.group}>
      <Select
        label="District / City"
        icon={icon}
        placeholder={regionChosen ? placeholder : 'Choose your region first'}
        emptyText={
          regionChosen ? 'No district or city matches that search.' : 'Choose your region first.'
        }
        searchable
        options={districts}
        value={values.administrativeUnitId}
        onValueChange={registration.chooseDistrict}
        disabled={locked || !regionChosen || !locations}
      />
      {children}
      <FieldError>{errors.administrativeUnitId}</FieldError>
    </View>
  );
}

/**
 * The last field of both forms, so the keyboard's go key submits from here. Capitals are only a
 * hint to the keyboard: the code isn't converted, and checkDetails merely trims it.
 */
export function InvitationCodeField({ registration, ...look }: FieldProps) {
  return (
    <TextInput
      {...look}
      label="Invitation code (optional)"
      autoCapitalize="characters"
      autoCorrect={false}
      autoComplete="off"
      maxLength={64}
      value={registration.values.invitationCode}
      onChangeText={(text) => registration.type('invitationCode', text)}
      returnKeyType="go"
      onSubmitEditing={registration.submit}
      editable={!registration.locked}
      error={registration.errors.invitationCode}
    />
  );
}

/**
 * Day and month share the row in equal halves: flex 1 divides the width, and minWidth 0 keeps a
 * long label from claiming more.
 */
const styles = StyleSheet.create({
  group: { gap: spacing(2) },
  caption: { flexDirection: 'row', alignItems: 'center', gap: spacing(2) },
  dayAndMonth: { flexDirection: 'row', gap: spacing(3) },
  day: { flex: 1, minWidth: 0 },
});
