import { StyleSheet, View } from 'react-native';
import { ThemedText } from '../../components/Text';
import { openAddress } from '../../platform/openAddress';
import { spacing } from '../../theme/tokens';
import { TextLink } from './TextLink';

// The bundler fills in the setting only where it is read by its full name.
const WEBSITE = process.env.EXPO_PUBLIC_WEBSITE_ADDRESS || 'https://vemora.example';

export const TERMS_URL = `${WEBSITE}/terms`;
export const PRIVACY_URL = `${WEBSITE}/privacy`;

/** Continues the legal line on screens that ask for this consent. */
export const DATA_CONSENT =
  'and consent to Vemora using your payment details and storing your data outside Uganda, as the Privacy Policy explains.';

/** A page that doesn't open leaves the person where they are; there is nothing to report. */
const open = (address: string) => {
  openAddress(address).catch(() => undefined);
};

export function LegalLine() {
  return (
    <View style={styles.line}>
      <ThemedText variant="bodySmall" tone="muted">
        By continuing, you agree to our
      </ThemedText>
      <TextLink testID="link-terms" onPress={() => open(TERMS_URL)}>
        Terms
      </TextLink>
      <ThemedText variant="bodySmall" tone="muted">
        and
      </ThemedText>
      <TextLink testID="link-privacy" onPress={() => open(PRIVACY_URL)}>
        Privacy Policy
      </TextLink>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignItems: 'center',
    gap: spacing(1),
  },
});
