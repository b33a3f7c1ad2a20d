import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { spacing } from '../theme/tokens';

/** Stands for the screens while it can't be learned whether they are locked. */
export const CouldNotOpen = ({ onTryAgain }: { onTryAgain: () => void }) => (
  <View style={styles.middle}>
    <ThemedText variant="heading">Could not open Vemora</ThemedText>
    <Button onPress={onTryAgain}>Try again</Button>
  </View>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing(4) },
});
