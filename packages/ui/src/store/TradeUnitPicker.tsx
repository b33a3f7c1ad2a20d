/*
 * Offers the ways goods can be sold, as a button for single items and a grid of picture tiles, and
 * reports a press through onChange. The choice itself belongs to the parent: a press alters
 * nothing here until a new value comes down, and the only state kept is whether the full list is
 * open. From the value the picker works out which units to show and which one is selected; a tile
 * draws its unit and hands the press back up.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { accentColor } from '../components/accent';
import { Button } from '../components/Button';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { Text, ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { useTheme } from '../theme/ThemeProvider';
import { FONT_SIZE, spacing } from '../theme/tokens';
import { TRADE_UNIT_IMAGES } from './tradeUnitImages';
import { shortList, TRADE_UNITS, type TradeUnit, tradeUnitLabel } from './tradeUnits';

export interface TradeUnitPickerProps {
  /** A unit's code; empty for goods that are sold one by one. */
  value: string;
  /**
   * Gets the code as TRADE_UNITS spells it, or an empty string for "One stock item". Pressing the
   * selected tile calls it again with the same code.
   */
  onChange: (unit: string) => void;
  disabled?: boolean;
  testID?: string;
}

/** How a product is sold: as one stock item, or by the box, the sack, the dozen… */
export function TradeUnitPicker({
  value,
  onChange,
  disabled = false,
  testID = 'trade-unit-picker',
}: TradeUnitPickerProps) {
  const [expanded, setExpanded] = useState(false);
  // Codes are compared in capitals, so a value of "bale" selects the BALE tile. A value that is
  // not empty but matches no unit leaves everything unselected.
  const chosen = value.toUpperCase();
  // The short list follows the chosen unit, so an uncommon choice such as BALE stays visible when
  // the list is folded.
  const units = expanded ? TRADE_UNITS : shortList(chosen);
  return (
    <Stack gap={3} testID={testID}>
      <ThemedText variant="bodySmall" tone="muted">
        How do you sell it?
      </ThemedText>
      <Button chosen={chosen === ''} disabled={disabled} onPress={() => onChange('')}>
        One stock item
      </Button>
      <Row wrap gap={2} align="stretch">
        {units.map((unit) => (
          <UnitTile
            key={unit}
            unit={unit}
            selected={unit === chosen}
            disabled={disabled}
            onPress={() => onChange(unit)}
            testID={`${testID}-${unit}`}
          />
        ))}
      </Row>
      <Button
        block
        variant="secondary"
        disabled={disabled}
        onPress={() => setExpanded((current) => !current)}
      >
        {expanded ? 'Show fewer choices' : 'More ways to sell'}
      </Button>
    </Stack>
  );
}

interface TileProps {
  unit: TradeUnit;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

function UnitTile({ unit, selected, disabled, onPress, testID }: TileProps) {
  const theme = useTheme();
  // Later styles win: a selected tile keeps its primary border while hovered, and a disabled one
  // never takes the hover border.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={tradeUnitLabel(unit)}
      accessibilityState={{ selected, disabled }}
      // In a browser, buttons are pressed rather than selected.
      {...{ 'aria-pressed': selected }}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ hovered, focused }: Interaction) => [
        styles.tile,
        { backgroundColor: theme.elevated, borderColor: theme.border },
        hovered && !disabled && { borderColor: theme.textMuted },
        selected && [styles.selected, { borderColor: theme.primaryAction }],
        disabled && styles.disabled,
        focused && focusRing(accentColor(theme)),
      ]}
    >
      <Image
        source={{ uri: TRADE_UNIT_IMAGES[unit] }}
        resizeMode="contain"
        accessible={false}
        aria-hidden
        style={styles.picture}
      />
      <Text style={[styles.label, { color: theme.text }]}>{tradeUnitLabel(unit)}</Text>
      {selected && <Text style={[styles.state, { color: theme.text }]}>Selected</Text>}
    </Pressable>
  );
}

/**
 * Border and padding must add up to the same in both states of a tile: 1 + PADDING when plain, 2 +
 * (PADDING - 1) when selected.
 */
const PADDING = spacing(2);

const styles = StyleSheet.create({
  tile: {
    width: '30%',
    minWidth: 82,
    alignItems: 'center',
    padding: PADDING,
    borderWidth: 1,
    borderRadius: 10,
  },
  // The wider border takes its room from the padding, so that nothing moves.
  selected: { borderWidth: 2, padding: PADDING - 1 },
  disabled: { opacity: 0.6 },
  picture: { width: '100%', height: 76 },
  label: { fontSize: FONT_SIZE.body, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  state: { fontSize: FONT_SIZE.caption, lineHeight: 16, textAlign: 'center' },
});
