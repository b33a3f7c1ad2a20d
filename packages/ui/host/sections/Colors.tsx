/*
 * Draws a swatch for each colour of the current theme, with its name and value beneath.
 */
import { View } from 'react-native';
import { ThemedText } from '../../src/components/Text';
import { Row } from '../../src/layout/Arrange';
import { useTheme } from '../../src/theme/ThemeProvider';

export function Colors() {
  // Takes brand out, so that the rest can be listed as name and colour. The border colour also
  // outlines each swatch, which keeps one visible on a ground of its own colour.
  const { brand: _, ...colors } = useTheme();
  return (
    <Row wrap>
      {Object.entries(colors).map(([name, color]) => (
        <View key={name} style={{ width: 140, gap: 4 }}>
          <View
            style={{
              height: 56,
              backgroundColor: color,
              borderWidth: 1,
              borderColor: colors.border,
            }}
          />
          <ThemedText variant="caption">
            {name} {color}
          </ThemedText>
        </View>
      ))}
    </Row>
  );
}
