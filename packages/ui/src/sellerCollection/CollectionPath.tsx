import { StyleSheet, View } from 'react-native';
import { accentColor } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { Row } from '../layout/Arrange';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import type { Collection } from './useSellerCollection';

/** The way from the whole collection to the open category. */
export function CollectionPath({ of: { label, page, place, open } }: { of: Collection }) {
  const theme = useTheme();
  const way = page?.breadcrumb ?? [];
  return (
    <View accessibilityRole="header" style={styles.way}>
      <Crumb
        leads={place.node !== undefined}
        onPress={() => open(undefined)}
        testID="collection-crumb-root"
      >
        {label}
      </Crumb>
      {way.map(({ id, name }, index) => {
        const isOpen = index === way.length - 1;
        return (
          <Row key={id} gap={1}>
            <Icon name="chevron-right" size={16} color={theme.textMuted} />
            <Crumb leads={!isOpen} disabled={isOpen} onPress={() => open(id)}>
              {name}
            </Crumb>
          </Row>
        );
      })}
    </View>
  );
}

interface CrumbProps {
  /** Whether it shows something else than what is open. */
  leads: boolean;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
  children: string;
}

function Crumb({ leads, disabled = false, onPress, testID, children }: CrumbProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={children}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ focused }: Interaction) => [styles.crumb, focused && focusRing(accentColor(theme))]}
    >
      <ThemedText variant="subheading" tone={leads ? 'accent' : 'default'}>
        {children}
      </ThemedText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  way: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(1) },
  crumb: { minHeight: TOKENS.touchTarget, justifyContent: 'center' },
});
