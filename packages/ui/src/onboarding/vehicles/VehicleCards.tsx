/*
 * Shows the vehicles as a column of cards that act as one radio group, each with its picture,
 * label and a mark for the chosen one. The choice itself is held by the caller: a press is
 * reported through `onChoose`, and the cards change once a new `chosen` comes in.
 */
import { StyleSheet, View } from 'react-native';
import type { Choice } from '../../account/onboardingRecords';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction, rowStop } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing, TOKENS } from '../../theme/tokens';
import { DeliveryVehicleGlyph } from './DeliveryVehicleGlyph';

interface Props {
  label: string;
  vehicles: readonly Choice[];
  /**
   * Undefined, or a value that isn't in `vehicles`, leaves all cards unchecked.
   */
  chosen: string | undefined;
  /** Called for another vehicle than the chosen one. */
  onChoose: (vehicle: string) => void;
  testID: string;
}

/** The vehicles as pictures to choose from. */
export function VehicleCards({ label, vehicles, chosen, onChoose, testID }: Props) {
  const theme = useTheme();
  // The one card for which `rowStop` is given true: the chosen one, or the first while nothing in
  // the list is chosen. Without the fallback no card would be given it before the first choice. It
  // is compared as an object, so it must come from `vehicles` itself.
  const stop = vehicles.find(({ value }) => value === chosen) ?? vehicles[0];
  return (
    <View role="radiogroup" aria-label={label} testID={testID} style={styles.cards}>
      {vehicles.map((vehicle) => {
        const isChosen = vehicle.value === chosen;
        return (
          <Pressable
            key={vehicle.value}
            {...rowStop(vehicle === stop)}
            role="radio"
            aria-checked={isChosen}
            aria-label={vehicle.label}
            onPress={() => {
              // A radio can't be unchecked by pressing it again. The guided form also empties the
              // make on each call, so a repeated press must not reach it.
              if (!isChosen) onChoose(vehicle.value);
            }}
            testID={`${testID}-${vehicle.value}`}
            style={({ focused }: Interaction) => [
              styles.card,
              {
                backgroundColor: theme.elevated,
                borderColor: isChosen ? theme.text : theme.border,
              },
              focused && focusRing(accentColor(theme)),
            ]}
          >
            <DeliveryVehicleGlyph vehicle={vehicle.value} />
            <ThemedText variant="subheading" style={styles.label}>
              {vehicle.label}
            </ThemedText>
            <Icon name={isChosen ? 'check-circle' : 'square'} />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: spacing(2) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing(3),
    minHeight: 68,
    paddingHorizontal: spacing(3),
    borderWidth: 2,
    borderRadius: TOKENS.radius.md,
  },
  label: { flex: 1 },
});
