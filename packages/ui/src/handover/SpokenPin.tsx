import { StyleSheet } from 'react-native';
import { ThemedText } from '../components/Text';

interface Props {
  pin: string;
  /** What a screen reader says before the digits. */
  spokenAs: string;
  testID?: string;
}

/** A PIN to be read to somebody, digit by digit. */
export const SpokenPin = ({ pin, spokenAs, testID }: Props) => (
  <ThemedText
    variant="display"
    // Browsers heed the label of a picture, not of a text.
    accessibilityRole="image"
    accessibilityLabel={`${spokenAs} ${[...pin].join(' ')}`}
    testID={testID}
    style={styles.digits}
  >
    {pin}
  </ThemedText>
);

const styles = StyleSheet.create({
  digits: { letterSpacing: 10, fontVariant: ['tabular-nums'] },
});
